/*
 * Collects a floor, or a location with all that lies below it, into one record and hands it over
 * as a JSON file. Both exports go through `save`, which runs the reading, makes the file and tells
 * the outcome in a toast. The describing functions call each other downwards, from location to
 * building to floor to place, and drop fields that only the console needs. A callback is passed
 * along with them, so that a floor deep in the tree can report that its places were cut off.
 */
import { downloadService } from '~/data/downloads/download-service'
import { contentHelper } from '~/data/library/content-helper'
import type { Network } from '~/data/locations/network'
import { networkService } from '~/data/locations/network-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { buildingClient } from './building-client'
import type { Floor } from './floor'
import { floorClient } from './floor-client'
import { placeClient } from './place-client'
import type { POI } from './poi'

/** Files for people and for programs elsewhere. Nothing here reads them back. */
export const mapExports = {
  /** A floor with its places. */
  exportFloor: (floorId: string): Promise<void> =>
    save(async (cutOff) => {
      // A floor that isn't found comes back as null and is passed on, and `save` turns it into the
      // error message.
      const floor = await floorClient.getFloor(floorId)
      return floor && describeFloor(floor, cutOff)
    }),

  /** A location with all that lies below it, down to the places. */
  exportNetwork: (locationId: string): Promise<void> =>
    save(async (cutOff) => {
      // `describeLocation` walks the `subNetworks` of this one record and asks for no location
      // again, so the whole tree has to come with it.
      const location = await networkService.getNetwork(locationId, true)
      return location && describeLocation(location, cutOff)
    }),
}

/** A floor's file holds so many places. */
const mostPlaces = 500

/** Hears of a floor that has more. */
type CutOff = (floor: Floor) => void

/** All or nothing, except for the places of a floor: whoever reads the file couldn't tell that something is missing. */
async function save(read: (cutOff: CutOff) => Promise<{ name: string } | null>): Promise<void> {
  const cutOff: Floor[] = []
  try {
    const record = await read((floor) => cutOff.push(floor))
    // Ends in the `catch` below, so a missing record looks to the person like a failed request.
    if (!record) throw new Error('There is nothing to export.')
    // Encoding is needed because a "#" in a name would otherwise end the data of the address.
    const address = `data:text/json;charset=utf-8,${encodeURIComponent(JSON.stringify(record))}`
    await downloadService.downloadFile(address, `${contentHelper.getSafeFilename(record.name)}.json`)
    if (cutOff.length === 0) return
    notificationHelper.showWarning(
      t('MAPS.EXPORT.CUT_OFF', 'The file has only the first {{count}} places of {{floors}}.', {
        count: mostPlaces,
        floors: escapeHtml(arrayToLabel(cutOff.map(({ name }) => name))),
      }),
      10,
    )
  } catch {
    // A failure while downloading ends here too. The error itself is dropped, and callers see a
    // promise that resolves.
    notificationHelper.showError(
      t('MAPS.ERRORS.EXPORT', 'Not everything could be read, so nothing was exported. Please try again.'),
    )
  }
}

async function describeFloor(floor: Floor, cutOff: CutOff) {
  const { _dtoType, buildingId: _, ...described } = floor
  const { items, size } = await placeClient.getPOIs(floor.id, { start: 0, limit: mostPlaces, sortBy: 'name' })
  // With 620 places, `items` holds 500 and `size` says 620, so the floor is reported and ends up
  // in the warning.
  if (size > items.length) cutOff(floor)
  return { ...described, pointOfInterests: items.map(describePlace) }
}

function describePlace(place: POI) {
  const { _dtoType, floorId: _, ...described } = place
  return described
}

async function describeLocation(location: Network, cutOff: CutOff): Promise<ExportedLocation> {
  const { id, name, configuration, subNetworkCount, defaultLanguageKey, type, subNetworks } = location
  const own = { id, name, configuration, subNetworkCount, defaultLanguageKey, type }
  // A building ends the descent: its floors are described in place of `subNetworks`.
  if (type === RAZEnums.NetworkType.Building) return { ...own, ...(await describeBuilding(id, cutOff)) }
  // One location that can't be read rejects the whole `Promise.all`, and with it the export.
  return { ...own, subNetworks: await Promise.all(subNetworks.map((below) => describeLocation(below, cutOff))) }
}

interface ExportedLocation extends Pick<Network, 'id' | 'name'> {
  subNetworks?: ExportedLocation[]
}

async function describeBuilding(id: string, cutOff: CutOff) {
  const filters = [{ key: 'buildingid', value: id }]
  const [building, { items }] = await Promise.all([
    buildingClient.getBuilding(id),
    floorClient.getFloors({ start: 0, limit: 100, sortBy: 'floornumber', filters }),
  ])
  // The floors are read side by side but keep the order of `items`, which is by floor number.
  const floors = await Promise.all(items.map((floor) => describeFloor(floor, cutOff)))
  // Without a building record, both fields are undefined, and `JSON.stringify` leaves them out.
  return { metadata: building?.metadata, mediaAssets: building?.mediaAssets, floors }
}
