import { address, withQuery } from '~/platform/requests/address'
import { type Criteria, criteriaHelper, type FilterValue } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type { ServiceMenu, WorkplaceService } from './workplace-service'

interface ServiceCriteria extends Criteria {
  ids?: string | readonly string[]
  /** Such as "Active". */
  status?: string
}

interface MenuCriteria extends ServiceCriteria {
  isCatalogue?: boolean
  includeActiveOrderCount?: boolean
  serviceId?: string
}

/** Services that come with a reservation, and their menus. */
export const ancillaryApiService = {
  getServices: (criteria: ServiceCriteria = {}): Task<ListPage<WorkplaceService>> =>
    sendHttpRequest({ url: withQuery(address`${base()}/services`, queryOf(criteria, ['ids', 'status'])) }),

  getMenus: (criteria: MenuCriteria = {}): Task<ListPage<ServiceMenu>> =>
    sendHttpRequest({
      url: withQuery(
        address`${base()}/menus`,
        queryOf(criteria, ['isCatalogue', 'includeActiveOrderCount', 'status', 'serviceId', 'ids']),
      ),
    }),
}

const base = configurationService.getAncillaryServiceUrl

/** Filters that are false or empty aren't sent: the server's own choice applies. */
function queryOf<Given extends Criteria>(criteria: Given, filterNames: readonly (keyof Given & string)[]): string {
  const filtered = criteriaHelper.createCriteria(criteria)
  for (const name of filterNames) {
    const value = criteria[name] as FilterValue
    if (value) criteriaHelper.addFilter(filtered, name, value)
  }
  return criteriaHelper.constructCriteriaUrl(filtered)
}
