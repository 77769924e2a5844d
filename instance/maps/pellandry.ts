import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { harbourHouse } from '../locations/pellandry'
import { secondFloor } from '../places/pellandry-floors'
import { mapZone, type MapLayer, type MapTheme } from './layer'
import { groupOfDesks, servicesLayer } from './pellandry-plans'

export const bridge = idOf('place Bridge to the quay')

const mapLayers: MapLayer[] = [
  {
    id: idOf('map layer of all floors'),
    name: '',
    position: 1,
    isEmployeeAppEnabled: true,
    entrances: { [harbourHouse]: { floorId: secondFloor, buildingEntranceNodeId: idOf(`spot of ${bridge}`) } },
    ...madeDaysAgo(900),
  },
  { id: servicesLayer, name: 'Services', position: 2, isEmployeeAppEnabled: true, ...madeDaysAgo(300) },
]

/** Somebody has booked each desk there, every day. */
export const fullZone = 'Sampling'

const zoneNames = ['Design', 'Purchasing', 'Anyone', 'Sampling', 'Anyone, too', 'Quiet']
export const zoneOfDesk = (index: number) => idOf(`zone ${zoneNames[Math.floor(index / 6)]}`)

const mapZones = zoneNames.map((name, group) =>
  mapZone({
    name,
    floorId: secondFloor,
    geoJSON: groupOfDesks(group),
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

export const records: Organisation = { mapLayers, mapZones, mapThemes }
