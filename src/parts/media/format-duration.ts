/** How a player writes a length of time: "02:05", "01:02:05". */
export function formatDuration(seconds: number): string {
  const [hours, minutes, rest] = [seconds / 3600, (seconds % 3600) / 60, seconds % 60]
  return [...(hours >= 1 ? [hours] : []), minutes, rest]
    .map((part) => String(Math.floor(part)).padStart(2, '0').slice(-2))
    .join(':')
}
