/*
 * Serves services and the menus that point to them by serviceId, both cut down to the fields named
 * in show and searched by name.
 */
import { serviceSegments } from '~/platform/requests/service-segments'
import { collection } from '../core/collection'
import { defineService } from '../core/service'

const services = collection('workplaceServices', {
  show: ({ id, name, status }) => ({ id, name, status }),
  search: ['name'],
})

const menus = collection('serviceMenus', {
  show: ({ id, name, status, serviceId }) => ({ id, name, status, serviceId }),
  search: ['name'],
})

export const service = defineService(serviceSegments.ancillary, {
  collections: { '/services': services, '/menus': menus },
})
