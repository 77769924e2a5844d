import { asColumn, type CalendarChoice } from '~/data/reservations/calendar/calendar-filters'
import { conciergeClient } from '~/data/reservations/people/concierge-client'
import type { FilterQuery } from '~/data/reservations/people/saved-filter'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { criteriaHelper } from '~/platform/requests/criteria'
import { loginChoice } from '~/platform/session/login-choices'
import { readByIds } from '~/platform/requests/read-by-ids'
import { buildCheckpointList, validateCheckpoints } from './checkpoint-choices'
import type { DashboardKind } from './dashboard-kind'

/** Checkpoints stay when people clear their filters: they look for the same ones in other places next. */
export const clearedChoice = (): Partial<CalendarChoice> => ({
  resources: [],
  locationId: 'all',
  resourceType: 'all',
  status: 'all',
})

export const conciergeDashboards: DashboardKind = {
  preference: 'browse.concierge.dashboard',
  lastChoice: loginChoice('browse.concierge'),
  getFilters: conciergeClient.getMyConciergeFilters,
  getFilter: conciergeClient.getConciergeFilter,
  createFilter: conciergeClient.createConciergeFilter,
  patchFilter: conciergeClient.patchConciergeFilter,
  deleteFilter: conciergeClient.deleteConciergeFilter,

  generateFilterQueries({ locationId, resourceType, resources, checkpoints, status }) {
    const queries: (FilterQuery | false)[] = [
      isSet(locationId) && { field: 'locationId', value: locationId },
      isSet(resourceType) && { field: 'resourceType', value: resourceType },
      resources.length > 0 && { field: 'resourceIds', value: resources.map(({ id }) => id) },
      checkpoints.length > 0 && {
        field: 'checkpoints',
        value: checkpoints.map(({ id, iconClass, label, filters }) => ({ id, iconClass, label, filters })),
      },
      isSet(status) && { field: 'status', value: status },
    ]
    return queries.filter((query) => query !== false)
  },

  async readChoice(queries) {
    const choice: Partial<CalendarChoice> = { ...clearedChoice(), checkpoints: [] }
    for (const query of queries) {
      if (query.field === 'resourceIds') {
        const places = await readByIds(query.value, (criteria) =>
          resourceClient.getResources(criteriaHelper.withFilters(criteria, { includesourceobject: true })),
        )
        choice.resources = places.map(asColumn)
      }
      if (query.field === 'checkpoints') choice.checkpoints = query.value
      if (query.field === 'locationId') choice.locationId = query.value
      if (query.field === 'resourceType') choice.resourceType = query.value
      if (query.field === 'status') choice.status = query.value
    }
    // Saved ones know neither their kind nor their menu.
    const checkpoints = validateCheckpoints(choice.checkpoints ?? [], buildCheckpointList(choice.resources ?? []))
    return { ...choice, checkpoints }
  },

  readUsualChoice: () => Promise.resolve({ ...clearedChoice(), checkpoints: [] }),
}

const isSet = (value: string) => value !== '' && value !== 'all'
