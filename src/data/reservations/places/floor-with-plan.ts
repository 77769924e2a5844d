import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { isEmpty } from '~/platform/guids'
import type { Resource } from './resource'
import { resourceClient } from './resource-client'

/** The floor whose plan shows a location, or where in it the signed-in person works. Nothing when nobody has drawn one. */
export async function findFloorWithPlan(locationId?: string): Promise<Resource | undefined> {
  const { homeNetworkId, homeLocation } = userPreferenceHelper.getCurrentUser() ?? {}
  const isElsewhere = locationId && locationId !== homeNetworkId
  if (!isElsewhere && homeLocation?.floorId) {
    // The floor may be closed by now; then another one does.
    const own = await readFloors('resourcesId', homeLocation.floorId).catch(() => [])
    const drawn = own.find(hasPlan)
    if (drawn) return drawn
  }
  const buildingId = isElsewhere ? locationId : homeNetworkId
  return buildingId ? (await readFloors('networkid', buildingId)).findLast(hasPlan) : undefined
}

const hasPlan = ({ sourceObject }: Resource) => !isEmpty(sourceObject?.floorPlanContentId)

/** Those in use, by name. */
const readFloors = (key: string, value: string) =>
  resourceClient
    .getResources({
      limit: 10,
      sortBy: 'name',
      filters: [
        { key, value },
        { key: 'includesourceobject', value: true },
        { key: 'currentstatus', value: 'Active' },
        { key: 'types', value: 'floor' },
      ],
    })
    .map(({ items }) => items)
