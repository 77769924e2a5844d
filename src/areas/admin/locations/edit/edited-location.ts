import type { HomeAssignment } from '~/data/locations/home-assignment'
import type { Network } from '~/data/locations/network'
import { networkService } from '~/data/locations/network-service'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { byField, type Change, repeatChange } from '~/platform/changes'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isEmpty } from '~/platform/guids'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { locationTypes, type LocationType } from '../location-types'

const { Campus, Building, Floor, Zone } = RAZEnums.NetworkType

/** What people can change of a location. */
export interface EditedLocation {
  name: string
  type?: string
  /** Missing for a top location, and for one above which people reach nothing. */
  parent?: Pick<Network, 'id' | 'name' | 'type'>
  defaultLanguageKey: string
  restrictHomeNetworkAssignment: HomeRule
}

/** Who may choose the location as the place where they work. */
export type HomeRule = HomeAssignment['restrictHomeNetworkAssignment']['value']

export interface ReadLocation {
  id: string
  location: EditedLocation
  /** What it may become, with what it is. */
  types: LocationType[]
}

/** Rejects when it can't be read, or is gone. */
export async function readLocation(id: string): Promise<ReadLocation> {
  const network = await networkService.getNetwork(id, true)
  if (!network) throw new Error('The location is gone.')
  const { name, type, parentId, parent, defaultLanguageKey } = network
  const above = isEmpty(parentId) ? null : await networkService.getNetwork(String(parentId)).catch(() => parent)
  const restrictHomeNetworkAssignment = readHomeAssignment(network)
  return {
    id,
    location: { name, type, parent: above ?? undefined, defaultLanguageKey, restrictHomeNetworkAssignment },
    types: await findTypes(network, above ?? undefined),
  }
}

function readHomeAssignment({ configuration }: Network): HomeRule {
  const { restrictHomeNetworkAssignment: stored } = configuration ?? {}
  const value = isRecord(stored) && isRecord(stored.value) ? stored.value : {}
  return {
    configuration: value.configuration === 'Explicit' ? 'Explicit' : 'Inherited',
    targets: Array.isArray(value.targets) ? value.targets : [],
  }
}

/** What lies in a location says what it can become. */
async function findTypes(
  { id, type, subNetworks }: Network,
  parent: (Pick<Network, 'id'> & { type?: string }) | undefined,
): Promise<LocationType[]> {
  if (type === Building) {
    const isFree = parent?.type !== Campus && (await isEmptyBuilding(id))
    return isFree ? [...locationTypes] : [Building]
  }
  const isTaken = subNetworks.length > 0
  const hasCampus = type !== Campus && subNetworks.some((below) => below.type === Campus)
  return locationTypes.filter((one) => !(one === Building && isTaken) && !(one === Campus && hasCampus))
}

/** One that can't be looked into stays a building. */
const isEmptyBuilding = (id: string): Promise<boolean> => {
  const filters = [
    { key: 'NetworkId', value: id },
    { key: 'IncludeSubNetworks', value: true },
    { key: 'Types', value: [Floor, 'Room', 'Space', Zone, 'POI'] },
  ]
  return resourceClient.getResources({ maxResults: 0, filters }).then(
    ({ size }) => size === 0,
    () => false,
  )
}

/** Saves only what was changed, on top of what others have made of the location meanwhile. */
export async function saveLocation(id: string, change: Change<EditedLocation>): Promise<void> {
  const current = await networkService.getNetwork(id)
  if (!current) throw t('MAPS.EDIT.GONE', 'Somebody has deleted this location.')
  const [before, after] = [change.before, change.after].map((edited) => toNetwork(edited, current))
  if (!before || !after) return
  await networkService.updateNetwork(repeatChange(current, { before, after }, byField({ configuration: byField() })))
}

const toNetwork = (
  { parent, restrictHomeNetworkAssignment, ...edited }: EditedLocation,
  current: Network,
): Network => ({
  ...current,
  ...edited,
  parentId: parent?.id,
  parent: parent ? { id: parent.id, name: parent.name } : null,
  configuration: { ...current.configuration, restrictHomeNetworkAssignment: { value: restrictHomeNetworkAssignment } },
})
