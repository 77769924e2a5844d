import { writeTimeSpan } from '~/platform/time/time-span'

/** What the server takes for a day, which holds where nobody says otherwise. */
const usual = '1.00:00:00'

export const writeInterval = (seconds: number | null): string => (seconds ? writeTimeSpan(seconds) : usual)
