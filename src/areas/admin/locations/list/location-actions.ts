import type { Floor } from '~/data/maps/floor'
import { type NamedLocation, mapEvents } from '~/data/maps/map-events'
import { mapService } from '~/data/maps/map-service'
import { askToDelete } from '~/platform/ask-to-delete'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { getExcludedParentTypes } from '../location-types'
import { isFloor, type ListedPlace } from './listed-place'

type Places = readonly ListedPlace[]

/** The locations that lie below one, as the tree knows them. */
export type FindBelow = (locationId: string) => readonly NamedLocation[]

/**
 * Does with places what somebody has chosen. Answers the ids of those that stay as they were: the server may refuse some,
 * and people may change their mind. `findBelow` is given where what lies below a location is ticked with it.
 */
export async function actOnPlaces(
  action: string,
  places: Places,
  findBelow: FindBelow = () => [],
): Promise<readonly string[]> {
  const [first] = places
  if (!first) return []
  const locations = places.filter((place) => !isFloor(place))
  const floors = places.filter(isFloor)
  const idsOf = (list: readonly { id: string }[]) => list.map(({ id }) => id)
  switch (action) {
    case 'editLocation':
      if (!isFloor(first)) await mapService.editNetworkModal({ ...first })
      return []
    case 'editFloor':
      if (isFloor(first)) mapService.editFloorModal({ ...first })
      return []
    case 'deleteLocation':
      // The page says what the server has against it.
      await mapService.deleteNetworkModal(first).catch(() => {})
      return []
    case 'deleteFloor':
      await deleteFloor(first)
      return []
    case 'exportLocation':
    case 'exportLocations':
      await exportInTurn(locations, mapService.exportNetwork)
      return []
    case 'exportFloor':
    case 'exportFloors':
      await exportInTurn(floors, mapService.exportFloor)
      return []
    case 'moveLocations':
      return (await moveLocations(locations)) ?? idsOf(places)
    case 'deleteLocations':
      return (await deleteLocations(locations, findBelow)) ?? idsOf(places)
    case 'deleteFloors':
      return (await deleteFloors(floors)) ?? idsOf(places)
    default:
      return []
  }
}

/** Browsers drop some of the files that come all at once. */
async function exportInTurn(places: Places, save: (id: string) => Promise<void>): Promise<void> {
  for (const [index, { id }] of places.entries()) {
    if (index > 0) await new Promise((resolve) => setTimeout(resolve, 150))
    await save(id)
  }
}

/** Nothing when people change their mind, as with the next two. */
async function moveLocations(locations: readonly NamedLocation[]): Promise<string[] | undefined> {
  const excludeTypes = [...new Set(locations.flatMap(({ type }) => getExcludedParentTypes(type)))]
  const parent = await modalService.ask({
    component: 'mapLocationPickerModal',
    size: 'md',
    resolve: {
      options: {
        title: t('MAPS.MOVE.TITLE', 'Move to which location?'),
        confirmLabel: t('MAPS.MOVE.CONFIRM', 'Move here'),
        excludeTypes,
        excludeBranches: locations.map(({ id }) => id),
        networkAdminOnly: true,
        disabledTooltip: t('MAPS.MOVE.EXCLUDED', 'What you have chosen can’t lie here.'),
      },
    },
  })
  if (!parent?.id) return undefined
  const { id, name = '' } = parent
  const { failedItems } = await mapService.moveNetworks(locations, { id, name })
  report(failedItems, {
    done: t('MAPS.MOVE.DONE', 'Moved to <b>{{name}}</b>.', { name: escapeHtml(name) }),
    failed: t('MAPS.MOVE.FAILED', 'Failed to move the following location(s): '),
  })
  return failedItems.map((item) => item.id)
}

async function deleteLocations(
  locations: readonly NamedLocation[],
  findBelow: FindBelow,
): Promise<string[] | undefined> {
  const result = await mapService.deleteNetworkModal(locations.flatMap((one) => [one, ...findBelow(one.id)]))
  if (!result) return undefined
  report(result.failedItems, {
    done: t('MAPS.DELETE.DONE', 'All locations were deleted successfully'),
    failed: t('MAPS.DELETE.FAILED', 'Failed to delete the following location(s): '),
  })
  return result.failedItems.map(({ id }) => id)
}

/** Also says when the server refuses: whoever asks for it needn't. */
export async function deleteFloor({ id, name }: Pick<Floor, 'id' | 'name'>): Promise<void> {
  const isSure = await askToDelete(
    t(
      'MAPS.FLOOR.DELETE',
      'You are about to delete <b>{{name}}</b> with its places. Their coming reservations are canceled, too. Do you wish to proceed?',
      { name: escapeHtml(name) },
    ),
  )
  // The page says what the server has against it.
  if (isSure) await mapService.deleteFloor(id).catch(() => {})
}

async function deleteFloors(floors: readonly Floor[]): Promise<string[] | undefined> {
  const isSure = await askToDelete(
    t(
      'MAPS.FLOOR.DELETE_MANY',
      'You are about to delete the following floors with their places:<br>{{names}}<br>Their coming reservations are canceled, too. Do you wish to proceed?',
      { names: listNames(floors) },
    ),
  )
  if (!isSure) return undefined
  const type = ConsoleEventEnums.Maps.BatchFloorDelete
  mapEvents.fireEvent({ type, state: 'start', item: floors })
  const successItems: Floor[] = []
  const failedItems: Floor[] = []
  await Promise.all(
    floors.map((floor) =>
      mapService.deleteFloor(floor.id).then(
        () => successItems.push(floor),
        () => failedItems.push(floor),
      ),
    ),
  )
  mapEvents.fireEvent({ type, state: 'success', successItems, failedItems })
  report(failedItems, {
    done: t('MAPS.FLOOR.DELETED', 'All floors were deleted successfully'),
    failed: t('MAPS.FLOOR.NOT_DELETED', 'Failed to delete the following floor(s): '),
  })
  return failedItems.map(({ id }) => id)
}

/** Whatever the server has refused is named. */
function report(failed: readonly { name: string }[], texts: { done: string; failed: string }): void {
  if (failed.length === 0) notificationHelper.showSuccess(texts.done)
  else notificationHelper.showError(`${texts.failed}<br>${listNames(failed)}`)
}

const listNames = (places: readonly { name: string }[]) => places.map(({ name }) => `${escapeHtml(name)}<br>`).join('')
