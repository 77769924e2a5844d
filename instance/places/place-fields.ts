import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Data } from '../core/data'
import { findResource } from './resource'

/** What figures tell of a place, wherever something happens to it. Of one that is gone, where it was. */
export function describePlace(id: string, data: Data) {
  const place = findResource(id, data) ?? data.places.ever().find((one) => one.id === id)
  const floorId = place && 'floorId' in place ? place.floorId : undefined
  return {
    resourceId: id,
    resourceType: place?.type,
    buildingId: place?.locationId ?? (place?.type === 'Floor' ? undefined : id),
    floorId: (place?.type === 'Floor' ? id : floorId) ?? RAZEnums.Guid.Empty,
  }
}
