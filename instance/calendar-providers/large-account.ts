/*
 * Makes up a calendar account big enough to try out paging and searching. Everything is computed
 * from positions, so the same name and host give the same buildings, floors, rooms and ids each
 * time.
 */
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import type { CalendarAccount } from './calendar-provider'

const buildingCount = 720
const floorCount = 12
/** Floors have so many rooms at most. */
const mostRooms = 3

/** Somebody with buildings all over the world, more than fit on one page. */
export function largeAccount(appDisplayName: string, host: string): CalendarAccount {
  // With 16 cities, index 0 is "Amsterdam 1" and index 16 "Amsterdam 2", so each city gets 45
  // buildings.
  const buildings = Array.from({ length: buildingCount }, (_, index) => {
    const city = cities[index % cities.length] ?? ''
    return {
      id: `${host}-${index}`,
      name: `${city} ${Math.floor(index / cities.length) + 1}`,
      city,
      floors: Array.from({ length: floorCount }, (_, number) => ({
        id: `${host}-${index}-${number}`,
        name: `Floor ${number}`,
        number,
      })),
    }
  })
  // Floors get 0 to 3 rooms in turn: building 3 has (3 + 2) % 4 = 1 room on floor 2. That makes 18
  // rooms for a building and 12,960 in all.
  const rooms = buildings.flatMap(({ id: buildingId, floors }, index) =>
    floors.flatMap(({ id: floorId, number }) =>
      Array.from({ length: (index + number) % (mostRooms + 1) }, (_, place) => {
        const id = `${floorId}-${place}`
        return { id, name: `Room ${number}.${place + 1}`, email: `${id}@${host}`, buildingId, floorId, capacity: 6 }
      }),
    ),
  )
  const type = appDisplayName.toLowerCase()
  const id = idOf(`account at ${appDisplayName}`)
  return { id, type, appAccountName: host, appDisplayName, syncType: 'Resource', buildings, rooms, ...madeDaysAgo(1) }
}

const cities =
  'Amsterdam Bergen Cork Dakar Essen Faro Genoa Hobart Izmir Jaipur Kobe Lima Malmö Nantes Oslo Porto'.split(' ')
