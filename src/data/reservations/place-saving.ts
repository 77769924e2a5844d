import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { findPlaceChanges, type PlaceEdit } from './place-changes'
import { announceName, type MapEdit, saveOnMap } from './place-on-map'
import { resourceAdministrationClient } from './resource-administration-client'
import { resourceClient } from './resource-client'
import type { Resource } from './resource'

/**
 * Saves what somebody has changed about a place, and answers it as it is then. What others have changed meanwhile stays, and
 * what is saved already isn't sent again: after a failure, call it once more with the same.
 *
 * `before` is the copy that was taken after the editor had filled in its defaults.
 */
export async function savePlace({ before, after, onMap }: PlaceEdit & { onMap?: MapEdit }): Promise<Resource> {
  const isLocation = locationTypes.includes(before.type)
  const { getNetworkResource, getResource } = resourceClient
  const { patchNetworkResource, updateResource } = resourceAdministrationClient

  const current = await (isLocation ? getNetworkResource : getResource)(before.id)
  if (!current) throw new Error('This place isn’t there any more.')
  const { id } = current
  const changes = findPlaceChanges(current, { before, after })
  const isChanged = Object.keys(changes).length > 0
  const saved =
    isChanged && (await (isLocation ? patchNetworkResource(id, changes) : updateResource({ ...changes, id })))
  const place = saved || current
  if (changes.name) announceName(place)
  if (onMap) await saveOnMap(place, onMap)
  return place
}

/** The same for many places, with a single request. Those that are gone by now are left out. */
export async function savePlaces(edits: readonly PlaceEdit[]): Promise<void> {
  const places = new Map((await readPlaces(edits.map(({ before }) => before.id))).map((place) => [place.id, place]))
  const changed = edits.flatMap((edit) => {
    const place = places.get(edit.before.id)
    const changes = place ? findPlaceChanges(place, edit) : {}
    return place && Object.keys(changes).length > 0 ? { ...changes, id: place.id } : []
  })
  if (changed.length > 0) await resourceAdministrationClient.updateResources(changed)
}

/** Many places by their ids. Nobody answers for those that don't exist. */
export async function readPlaces(ids: readonly string[]): Promise<Resource[]> {
  const wanted = [...new Set(ids)]
  const parts = Array.from({ length: Math.ceil(wanted.length / idsAtATime) }, (_, index) =>
    wanted.slice(index * idsAtATime, (index + 1) * idsAtATime),
  )
  const found: Resource[][] = []
  const readNext = async (): Promise<void> => {
    const part = parts.shift()
    if (!part) return undefined
    const criteria = criteriaHelper.createCriteria({ limit: idsAtATime, filters: { ids: part } })
    found.push((await resourceClient.getResources(criteria)).items)
    return readNext()
  }
  await Promise.all(Array.from({ length: requestsAtATime }, readNext))
  return found.flat()
}

/** Longer addresses are refused on the way. */
const idsAtATime = 50
const requestsAtATime = 4

const { Default, Geo, Campus } = RAZEnums.NetworkType
const locationTypes: readonly string[] = [Default, Geo, Campus, ReservationEnums.ResourceType.Location]
