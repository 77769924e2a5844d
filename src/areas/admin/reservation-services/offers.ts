import { ancillaryApiService } from '~/data/workplace-services/ancillary-api-service'
import type { MenuItem, ServiceMenu, WorkplaceService } from '~/data/workplace-services/workplace-service'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { Operations } from './saving'

const { getAllItemsPaged } = serviceUtils
const api = ancillaryApiService

export const services: Operations<WorkplaceService> = {
  create: api.createService,
  list: () => getAllItemsPaged(api.getServices, { limit: 100 }),
  edit: api.editService,
}

export const menusOf = (serviceId: string): Operations<ServiceMenu> => ({
  create: api.createMenu,
  list: () => getAllItemsPaged(api.getMenus, { serviceId, limit: 100 }),
  edit: api.editMenu,
})

export const dishesOf = (serviceId: string): Operations<MenuItem> => ({
  create: api.createMenuItem,
  list: () => api.getAllMenuItems({ serviceId }).map((items) => ({ items, size: items.length })),
  edit: api.editMenuItem,
})
