import type { Network } from '~/data/locations/network'
import { serviceSegments } from '~/platform/requests/service-segments'
import { collection } from '../core/collection'
import { defineService } from '../core/service'
import type { Location } from '../organisation/locations'

const locations = collection('locations', {
  show: ({ id, name, type, parentId }: Location): Network => ({ id, name, type, parentId }),
  search: ['name'],
})

export const service = defineService(serviceSegments.network, { collections: { '/': locations } })
