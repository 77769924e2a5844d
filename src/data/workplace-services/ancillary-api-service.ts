import { createDomainEvents } from '~/platform/domain-events'
import { address, type Address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria, type Filters } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest, type HttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { Task } from '~/platform/requests/task'
import { groupMenuItemsByCategory, itemsIn } from './menu-groups'
import type {
  CategoryItems,
  MenuCategory,
  MenuItem,
  ServerCategoryItems,
  ServiceMenu,
  ServiceOrder,
  StatusSummary,
  WorkplaceService,
} from './workplace-service'

export interface ServiceCriteria extends Criteria {
  ids?: string
  /** Such as "Active". */
  status?: string
}

export interface MenuCriteria extends ServiceCriteria {
  isCatalogue?: boolean
  includeActiveOrderCount?: boolean
  serviceId?: string
}

interface CategoryCriteria extends Criteria {
  serviceId?: string
  includeMenuItemSummary?: boolean
}

interface CategoryItemsCriteria extends Criteria {
  serviceId?: string
  categoryIds?: string
  includeMenuName?: boolean
}

interface MenuItemCriteria extends Criteria {
  serviceId?: string
  menuId?: string
  isCatalogue?: boolean
  isInStock?: boolean
}

/**
 * What people can order along with a reservation, and the orders. Of two identical changes at the same time only one
 * is sent; orders always are, since somebody may well want the same twice.
 */
export const ancillaryApiService = {
  getServices: (criteria: ServiceCriteria = {}): Task<ListPage<WorkplaceService>> => {
    const { ids, status } = criteria
    return getPage(address`${base()}/services`, criteria, { ids, status })
  },
  getServicesSummary: (): Task<StatusSummary> => sendHttpRequest({ url: address`${base()}/services/summary/status` }),
  createService: (service: Omit<WorkplaceService, 'id'>): Task<WorkplaceService> =>
    change('POST', address`${base()}/services`, service),
  editService: (service: WorkplaceService): Task<WorkplaceService> =>
    change('PUT', address`${base()}/services/${service.id}`, service),
  deleteService: (ids: string[]): Task<unknown> => change('DELETE', address`${base()}/services`, ids),

  getMenus: (criteria: MenuCriteria = {}): Task<ListPage<ServiceMenu>> => {
    const { isCatalogue, includeActiveOrderCount, status, serviceId, ids } = criteria
    return getPage(address`${base()}/menus`, criteria, { isCatalogue, includeActiveOrderCount, status, serviceId, ids })
  },
  getMenusSummary: (serviceId: string): Task<StatusSummary> =>
    sendHttpRequest({ url: address`${base()}/menus/summary/status?serviceId=${serviceId}` }),
  createMenu: (menu: Omit<ServiceMenu, 'id'>): Task<ServiceMenu> => change('POST', address`${base()}/menus`, menu),
  editMenu: (menu: ServiceMenu): Task<ServiceMenu> => change('PUT', address`${base()}/menus/${menu.id}`, menu),
  deleteMenu: (ids: string[]): Task<unknown> => change('DELETE', address`${base()}/menus`, ids),

  getCategories: (criteria: CategoryCriteria = {}): Task<ListPage<MenuCategory>> => {
    const { serviceId, includeMenuItemSummary } = criteria
    return getPage(address`${base()}/categories`, criteria, { serviceId, includeMenuItemSummary })
  },
  createCategory: (category: Omit<MenuCategory, 'id'>): Task<MenuCategory> =>
    change('POST', address`${base()}/categories`, category),
  editCategory: (category: MenuCategory): Task<MenuCategory> =>
    change('PUT', address`${base()}/categories/${category.id}`, category),
  deleteCategory: (ids: string[]): Task<unknown> => change('DELETE', address`${base()}/categories`, ids),

  /** A category may come on several pages, each time with other items. */
  getMenuItemByCategories: (criteria: CategoryItemsCriteria = {}): Task<ListPage<ServerCategoryItems>> => {
    const { serviceId, categoryIds, includeMenuName } = criteria
    return getPage(address`${base()}/menuitems/categories`, criteria, { serviceId, categoryIds, includeMenuName })
  },
  /** A menu comes by category: see `getAllMenuItems`. */
  getMenuItems: (criteria: MenuItemCriteria = {}): Task<ListPage<MenuItem | ServerCategoryItems>> => {
    const { serviceId, menuId, isCatalogue, isInStock } = criteria
    return getPage(address`${base()}/menuitems/menus`, criteria, { serviceId, menuId, isCatalogue, isInStock })
  },
  /** The items alone, whether they come by category or not. Each comes once, however many categories have it. */
  getAllMenuItems: (criteria: MenuItemCriteria): Task<MenuItem[]> =>
    getAllByItem(ancillaryApiService.getMenuItems, criteria, itemsIn).map((items) => [
      ...new Map(items.map((item) => [item.id, item])).values(),
    ]),
  getAllItemsByCategory: (criteria: CategoryItemsCriteria): Task<CategoryItems[]> =>
    getAllByItem(ancillaryApiService.getMenuItemByCategories, criteria, ({ categoryName, menuItems = [] }) =>
      menuItems.map((item) => ({ categoryName, menuItems: [item] })),
    ).map((items) => groupMenuItemsByCategory([{ items }])),
  createMenuItem: (item: Omit<MenuItem, 'id'>): Task<MenuItem> => change('POST', address`${base()}/menuitems`, item),
  editMenuItem: (item: MenuItem): Task<MenuItem> => change('PUT', address`${base()}/menuitems/${item.id}`, item),
  uploadMenuItemPhoto: (itemId: string, photo: unknown): Task<unknown> =>
    change('PATCH', address`${base()}/menuitems/${itemId}/content`, { photo }),
  deleteMenuItemPhoto: (itemId: string): Task<unknown> =>
    change('DELETE', address`${base()}/menuitems/${itemId}/content`),

  createOrder: (order: Omit<ServiceOrder, 'id'>): Task<ServiceOrder> =>
    sendHttpRequest({ url: address`${base()}/orders`, method: 'POST', data: order }),
  getOrder: (id: string): Task<ServiceOrder> => sendHttpRequest({ url: address`${base()}/orders/${id}` }),
}

/** Something that can be ordered is another now: a service, a menu, a category or an item. */
export const workplaceServiceEvents = createDomainEvents<void>()

const base = configurationService.getAncillaryServiceUrl

/** Filters that are false or empty aren't sent: the server's own choice applies. */
function getPage<Item>(list: Address, criteria: Criteria, filters: Filters): Task<ListPage<Item>> {
  const given = Object.fromEntries(Object.entries(filters).filter(([, value]) => value))
  return readPage<Item>(list, criteriaHelper.withFilters(criteria, given))
}

/** A page ends after so many items, and the last category goes on with the next. So they are what has to be counted. */
const getAllByItem = <Entry, Item>(
  list: (criteria: Criteria) => Task<ListPage<Entry>>,
  criteria: Criteria,
  itemsOf: (entry: Entry) => Item[],
): Task<Item[]> =>
  serviceUtils
    .getAllItemsPaged(
      (asked: Criteria) => list(asked).map((page) => ({ ...page, items: page.items.flatMap(itemsOf) })),
      { ...criteria, limit: 100 },
    )
    .map(({ items }) => items)

/** The server wants to hear that it gets JSON, even when a deletion has nothing to say. */
const change = <Changed>(method: HttpRequest['method'], url: Address, data?: unknown): Task<Changed> =>
  sendHttpRequest<Changed>({
    url,
    method,
    data,
    headers: { 'Content-Type': 'application/json' },
    multiplex: true,
  }).map((answer) => {
    workplaceServiceEvents.fireEvent()
    return answer
  })
