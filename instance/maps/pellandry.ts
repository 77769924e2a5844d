import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { harbourHouse } from '../locations/pellandry'
import { firstFloor, groundFloor, secondFloor } from '../places/pellandry-floors'
import { mapLayer, mapZone, type MapLayer, type MapTheme } from './layer'
import { cablesLayer, groupOfDesks, rowOfDesks, servicesLayer } from './pellandry-plans'

const frontDoor = idOf('place Front door')

const mapLayers: MapLayer[] = [
  {
    id: idOf('map layer of all floors'),
    name: '',
    position: 1,
    isEmployeeAppEnabled: true,
    entrances: { [harbourHouse]: { floorId: firstFloor, buildingEntranceNodeId: idOf(`spot of ${frontDoor}`) } },
    ...madeDaysAgo(900),
  },
  { id: servicesLayer, name: 'Services', position: 2, isEmployeeAppEnabled: true, ...madeDaysAgo(300) },
  // For whoever repairs them.
  { id: cablesLayer, name: 'Cables', position: 3, isEmployeeAppEnabled: false, ...madeDaysAgo(300) },
  // Nothing lies on it yet.
  mapLayer({ name: 'R&D', position: 4, isEmployeeAppEnabled: false }),
]

/** Somebody has booked each desk there, every day. */
export const fullZone = 'Sampling'

const zoneColors = {
  Design: '#f9dccf',
  Purchasing: '#cfe3db',
  Anyone: '#c9dafa',
  Sampling: '#f6e5c3',
  'Anyone, too': '#c9dafa',
  Quiet: '#ddd3ef',
}
const zoneNames = Object.keys(zoneColors)

/** In the mill, people throw in one long row, and glaze in peace at its end. */
const throwing = mapZone({
  name: 'Throwing',
  floorId: groundFloor,
  geoJSON: rowOfDesks,
  style: { color: zoneColors.Purchasing },
})
const glazing = mapZone({
  name: 'Quiet glazing',
  floorId: groundFloor,
  geoJSON: groupOfDesks(2),
  style: { color: zoneColors.Quiet },
})

export function zoneOfDesk(floorId: string, index: number): string | undefined {
  const group = Math.floor(index / 6)
  if (floorId === secondFloor) return idOf(`zone ${zoneNames[group]}`)
  return floorId === groundFloor ? [throwing.id, throwing.id, glazing.id][group] : undefined
}

const zonesOfSecondFloor = Object.entries(zoneColors).map(([name, color], group) =>
  mapZone({
    name,
    floorId: secondFloor,
    geoJSON: groupOfDesks(group),
    style: { color },
    isReservable: [fullZone, 'Quiet'].includes(name),
  }),
)

const mapThemes: MapTheme[] = [
  {
    id: idOf('map theme of the account'),
    name: 'Pellandry',
    properties: [
      { key: 'status.checkin.color', value: '#B0762B' },
      { key: 'room.trainingroom.color', value: '#F3DCBC' },
    ],
    ...madeDaysAgo(500),
  },
  {
    id: idOf('map theme of services'),
    name: 'Services',
    layerId: servicesLayer,
    properties: [{ key: 'poi.default.color', value: '#FCEEE6' }],
    ...madeDaysAgo(300),
  },
]

export const records: Organisation = { mapLayers, mapZones: [...zonesOfSecondFloor, throwing, glazing], mapThemes }
