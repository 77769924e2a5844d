import type { CalendarProvider, CalendarResource, ServerCalendarResource } from './calendar-resource'

export const calendarResourceMapper = {
  mapCalendarProvider: (sent: CalendarProvider): CalendarProvider => ({ ...sent }),
  /** One without a name goes by its address. */
  mapCalendarResource: (sent: ServerCalendarResource): CalendarResource => ({
    ...sent,
    name: sent.name || sent.email || '',
  }),
}
