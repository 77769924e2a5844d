import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { CalendarColumn, CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { asColumn, asPersonColumn } from '~/data/reservations/calendar/calendar-filters'
import { nameEvent } from '~/data/reservations/calendar/calendar-labels'
import { asCalendarEvent, type CalendarEvent } from '~/data/reservations/calendar/calendar-layout'
import { conciergeClient } from '~/data/reservations/people/concierge-client'
import { getResourceTypeFilters } from '~/data/reservations/places/resource-types'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { allTasks, settled, type Task } from '~/platform/requests/task'
import { putRelevantFirst } from '~/platform/texts/order'
import { t } from '~/platform/texts/texts'

/** A booking, or a place or person that the calendar can show. */
export type Found = SuggestionRow & { id: string; name: string } & (
    | { event: CalendarEvent; column?: undefined }
    | { column: CalendarColumn; event?: undefined }
  )

export interface FoundGroup {
  groupName: string
  items: Found[]
}

export type PeopleSearch = (criteria: Criteria) => Task<CalendarColumn[]>

const maxResults = 10

/**
 * Bookings from now on, then places or people: what fits best comes first. It only fails when nothing answers. People are
 * those of a manager's team, unless something else looks for them.
 */
export function doSearch(
  keywords: string,
  filters: Pick<CalendarFilters, 'calendarSource' | 'resources'>,
  searchPeople: PeopleSearch = searchManagerUsers,
): Task<FoundGroup[]> {
  const criteria = { keywords, maxResults }
  const personIds = filters.resources.map(({ id }) => id)
  const isManager = filters.calendarSource === ReservationEnums.CalendarSource.Manager
  const asFound = (event: ReservationEvent): Found => ({
    id: event.id,
    name: nameEvent(event),
    event: asCalendarEvent(event, filters.calendarSource, personIds),
  })
  const events = (isManager ? searchManagerEvents : searchMyEvents)(criteria)
  const columns = (isManager ? searchPeople : searchMyWorkspaces)(criteria)
  return allTasks([settled(events), settled(columns)]).map(([events, columns]) => {
    if (!events && !columns) throw new Error('No search has answered')
    const groups = [
      {
        groupName: t('EMPLOYEEAPP.RESERVATIONS.RESOURCES.RESERVATIONS', 'Reservations'),
        items: events?.items.map(asFound) ?? [],
      },
      {
        groupName: isManager
          ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.PEOPLE', 'People')
          : t('EMPLOYEEAPP.RESERVATIONS.RESOURCES.WORKSPACES', 'Rooms and desks'),
        items: columns?.map((column): Found => ({ id: column.id, name: column.name, column })) ?? [],
      },
    ]
    return groups
      .filter(({ items }) => items.length > 0)
      .map((group) => ({ ...group, items: putRelevantFirst(group.items, 'name', keywords) }))
  })
}

const searchMyWorkspaces = (criteria: Criteria): Task<CalendarColumn[]> =>
  conciergeClient
    .getMyConciergeResources(
      criteriaHelper.withFilters(criteria, { types: getResourceTypeFilters(), includesourceobject: true }),
    )
    .map(({ items }) => items.filter(({ isReservable }) => isReservable).map(asColumn))

const searchManagerUsers: PeopleSearch = (criteria) =>
  conciergeClient.getManagerUsers(criteria).map(({ items }) => items.map(asPersonColumn))

const searchMyEvents = (criteria: Criteria): Task<ListPage<ReservationEvent>> =>
  conciergeClient.getMyConciergeEvents(fromNowOn(criteria))

const searchManagerEvents = (criteria: Criteria): Task<ListPage<ReservationEvent>> =>
  conciergeClient.getMyManagerEvents(fromNowOn(criteria))

const fromNowOn = (criteria: Criteria) =>
  criteriaHelper.withFilters(criteria, { includesourceobject: 'true', startat: new Date() })
