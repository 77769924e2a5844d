import { asPersonColumn, type CalendarChoice } from '~/data/reservations/calendar/calendar-filters'
import { conciergeClient } from '~/data/reservations/people/concierge-client'
import { userService } from '~/data/users/user-service'
import { largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { loginChoice } from '~/platform/session/login-choices'
import { readByIds } from '~/platform/requests/read-by-ids'
import type { DashboardKind } from './dashboard-kind'

/** Everybody who works for the signed-in person, as columns. */
export const getAllReports = () =>
  serviceUtils
    .getAllItemsPaged(conciergeClient.getManagerUsers, { limit: largestPage })
    .map(({ items }) => items.map(asPersonColumn))

export const teamDashboards: DashboardKind = {
  preference: 'browse.manager.dashboard',
  lastChoice: loginChoice('browse.manager'),
  getFilters: conciergeClient.getMyManagerFilters,
  getFilter: conciergeClient.getManagerFilter,
  createFilter: conciergeClient.createManagerFilter,
  patchFilter: conciergeClient.patchManagerFilter,
  deleteFilter: conciergeClient.deleteManagerFilter,

  /** Also of the whole team: those who join later aren't meant. */
  generateFilterQueries: ({ resources }) =>
    resources.length > 0 ? [{ field: 'peopleIds', value: resources.map(({ id }) => id) }] : [],

  async readChoice(queries) {
    const query = queries.find(({ field }) => field === 'peopleIds')
    if (query?.field !== 'peopleIds') return teamDashboards.readUsualChoice()
    const people = await readByIds(query.value, userService.getUserDirectories)
    return {
      peopleType: 'specific',
      resources: people.map(({ id, name, email }) => asPersonColumn({ id, name, email })),
    }
  },

  readUsualChoice: async (): Promise<Partial<CalendarChoice>> => ({
    peopleType: 'all',
    resources: await getAllReports(),
  }),
}
