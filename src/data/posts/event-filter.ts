import { readDay } from '~/platform/time/read-day'

/** What events are narrowed to, as addresses and requests write it. */
export interface EventFilter {
  /** Days, such as "2024-03-05". Events count that go on at that time. */
  startdate?: string | null
  enddate?: string | null
  /** Ids, with commas between them. */
  locations?: string | null
  authorIds?: string | null
  feedIds?: string | null
}

/** What an address says of it, among other things. A day that is none doesn't narrow anything. */
export const readEventFilter = ({ startdate, enddate, locations, authorIds, feedIds }: EventFilter): EventFilter => ({
  startdate: readDay(startdate)?.toString(),
  enddate: readDay(enddate)?.toString(),
  locations,
  authorIds,
  feedIds,
})
