import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { readByIds } from '~/platform/requests/read-by-ids'
import { unlessDone } from '~/platform/requests/lost-answers'
import { t } from '~/platform/texts/texts'
import { findPlaceChanges, type PlaceEdit } from './place-changes'
import { announceName, type MapEdit, saveOnMap } from './place-on-map'
import { resourceAdministrationClient, type ResourceChange } from './resource-administration-client'
import { announcingResources } from './resource-events'
import { resourceClient } from './resource-client'
import type { Resource } from './resource'

/**
 * Saves what somebody has changed about a place, and answers it as it is then. What others have changed meanwhile stays, and
 * what is saved already isn't sent again: after a failure, call it once more with the same. `readFailure` takes what it rejects
 * with.
 *
 * `before` is the copy that was taken after the editor had filled in its defaults. `onStored` hears when only the maps are
 * missing.
 */
export async function savePlace({ before, after, onMap, onStored }: PlaceSaving): Promise<Resource> {
  const { patchNetworkResource, updateResource } = resourceAdministrationClient
  const current = await readPlace(before)
  const changes = findPlaceChanges(current, { before, after })
  if (isOpenByChance({ ...current, ...changes }, after)) throw sayNobodyLeft()
  const { id } = current
  const save = () => (isLocation(before) ? patchNetworkResource(id, changes) : updateResource({ ...changes, id }))
  const place = isNothing(changes)
    ? current
    : await unlessDone(save(), async () => {
        const now = await readPlace(before)
        return isNothing(findPlaceChanges(now, { before, after })) ? announceChange([id])(now) : undefined
      })
  onStored?.()
  const saved = place ?? { ...current, ...after }
  if (changes.name) announceName(saved)
  if (onMap) await saveOnMap(saved, onMap).catch(() => Promise.reject(writeMapFailure(saved)))
  return saved
}

interface PlaceSaving extends PlaceEdit {
  onMap?: MapEdit
  onStored?: () => void
}

/** Two have each taken out one of the last who may book it. Without any, everybody could. */
const isOpenByChance = (joined: ResourceChange, { accessControlPermissions: wanted = [] }: Resource): boolean =>
  joined.accessControlPermissionSetting === 'Explicit' && !joined.accessControlPermissions?.length && wanted.length > 0

const sayNobodyLeft = () =>
  t(
    'RESERVATIONS.ERRORS.NOBODY_LEFT',
    'Somebody else has just taken out the others who can book this place. Add somebody, or open it to everybody.',
  )

/** The same for many places, with a single request. Those that are gone by now are left out. */
export async function savePlaces(edits: readonly PlaceEdit[]): Promise<void> {
  const changed = await findChanged(edits)
  if (changed.length === 0) return
  await unlessDone(resourceAdministrationClient.updateResources(changed), async () =>
    (await findChanged(edits)).length === 0 ? announceChange(changed.map(({ id }) => id))(true) : undefined,
  )
}

async function findChanged(edits: readonly PlaceEdit[]) {
  const places = new Map((await readPlaces(edits.map(({ before }) => before.id))).map((place) => [place.id, place]))
  return edits.flatMap((edit) => {
    const place = places.get(edit.before.id)
    const changes = place ? findPlaceChanges(place, edit) : {}
    return place && !isNothing(changes) ? { ...changes, id: place.id } : []
  })
}

/** Whose answer got lost. Otherwise the client does it. */
const announceChange = (ids: readonly string[]) => announcingResources(ConsoleEventEnums.Resources.ResourceUpdate, ids)

const isNothing = (changes: object) => Object.keys(changes).length === 0

function writeMapFailure({ type }: Pick<Resource, 'type'>): string {
  if (type === RAZEnums.NetworkType.Floor) {
    return t('RESERVATIONS.ERRORS.FLOOR', 'Failed to update the floor. Please try again.')
  }
  return type === RAZEnums.NetworkType.Building
    ? t('RESERVATIONS.ERRORS.BUILDING', 'Failed to update the building. Please try again.')
    : t('RESERVATIONS.ERRORS.PLACE_ON_MAP', 'Failed to save the resource floorplan location/photo. Please try again.')
}

async function readPlace({ id, type }: Resource): Promise<Resource> {
  const place = await (isLocation({ type }) ? resourceClient.getNetworkResource(id) : resourceClient.getResource(id))
  if (!place) throw new Error('This place isn’t there any more.')
  return place
}

/** Many places by their ids. Nobody answers for those that don't exist. */
export const readPlaces = (ids: readonly string[]): Promise<Resource[]> =>
  readByIds(ids, (criteria) => resourceClient.getResources(criteria))

const { Default, Geo, Campus } = RAZEnums.NetworkType
const locationTypes: readonly string[] = [Default, Geo, Campus, ReservationEnums.ResourceType.Location]

/** Those above the buildings have addresses of their own. */
const isLocation = ({ type }: Pick<Resource, 'type'>) => locationTypes.includes(type)
