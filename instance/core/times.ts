/** The instant so many days and minutes from now; negative ones lie in the past. */
export const fromNow = ({ days = 0, minutes = 0 }: { days?: number; minutes?: number }): string =>
  new Date(Date.now() + (days * 24 * 60 + minutes) * 60_000).toISOString()

/** The last quarter of an hour before that: people book from half past, not from 8:37. */
export function quarterFromNow(minutes: number): string {
  const quarter = 15 * 60_000
  return new Date(Math.floor((Date.now() + minutes * 60_000) / quarter) * quarter).toISOString()
}

/** A time of day, so many days from today: onDay(1, '08:30') is tomorrow at half past eight. */
export function onDay(days: number, time: string): string {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  const day = new Date()
  day.setDate(day.getDate() + days)
  day.setHours(hours, minutes, 0, 0)
  return day.toISOString()
}

/** The dates of a record that was made so many days ago. */
export const madeDaysAgo = (days: number) => ({
  createdAt: fromNow({ days: -days }),
  updatedAt: fromNow({ days: -days / 10 }),
})
