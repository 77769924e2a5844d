const minute = 60
const hour = 60 * minute
const day = 24 * hour

/** The seconds in a length as servers write it, such as "1.02:30:00": a day, two hours and a half. */
export function readTimeSpan(span?: string | null): number {
  const [, days = 0, hours = 0, minutes = 0, seconds = 0] = /^(?:(\d+)\.)?(\d+):(\d+):(\d+)/.exec(span ?? '') ?? []
  return Number(days) * day + Number(hours) * hour + Number(minutes) * minute + Number(seconds)
}

export function writeTimeSpan(seconds: number): string {
  const days = Math.floor(seconds / day)
  const parts = [(seconds % day) / hour, (seconds % hour) / minute, seconds % minute]
  const time = parts.map((part) => String(Math.floor(part)).padStart(2, '0')).join(':')
  return days > 0 ? `${days}.${time}` : time
}
