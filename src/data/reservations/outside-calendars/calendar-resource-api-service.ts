import type { CalendarProvider, CalendarResource } from '~/data/maps/calendar-resource'
import { calendarResourceMapper } from '~/data/maps/calendar-resource-mapper'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'

/** The calendars elsewhere that places can be linked to. */
export const calendarResourceApiService = {
  getCalendarProviders: (criteria?: Criteria): Task<ListPage<CalendarProvider>> =>
    readPage(address`${base()}/calendarproviders`, criteria, calendarResourceMapper.mapCalendarProvider),

  /** The rooms of one provider. */
  getCalendarResource: (providerId: string, criteria?: Criteria): Task<ListPage<CalendarResource>> =>
    readPage(
      address`${base()}/calendarproviders/${providerId}/resources`,
      criteria,
      calendarResourceMapper.mapCalendarResource,
    ),
}

const base = configurationService.getReservationUrl
