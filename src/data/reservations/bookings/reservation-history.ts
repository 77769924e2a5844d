import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { deepCopy } from '~/platform/records'
import { createTask, type Task } from '~/platform/requests/task'
import type { Resource } from '../places/resource'
import { eventClient } from './event-client'
import type { ReservationEvent } from './reservation'
import { reservationEvents } from './reservation-events'

/** Where the signed-in person has booked lately. The lists hold ids, each once. */
export interface ReservationHistory {
  /** The newest booking first. */
  events: ReservationEvent[]
  /** Also those in which only a room or a desk was booked. */
  buildings: string[]
  rooms: string[]
  spaces: string[]
  /** Buildings, then rooms, then spaces. */
  resources: string[]
  resourceLookup: Record<string, Resource>
}

/** Read once, for all who ask, until something is booked. */
let known: Promise<ReservationHistory> | undefined

reservationEvents.subscribe(({ type, state }) => {
  if (type === ConsoleEventEnums.Reservations.ReservationCreate && state === 'success') known = undefined
})

export const reservationHistory = {
  /** A copy for each caller. */
  getReservationHistory: (): Task<ReservationHistory> =>
    createTask(({ resolve, reject }) => {
      known ??= readHistory()
      known.then((history) => resolve(deepCopy(history)), reject)
    }),

  /** Adds a booking to what is known. What hasn't been read yet will have it anyway. */
  addToReservationHistory(event: ReservationEvent): void {
    known?.then(
      (history) => addEvent(history, event),
      () => undefined,
    )
  },
}

function readHistory(): Promise<ReservationHistory> {
  const filters = [
    { key: 'includesourceobject', value: 'true' },
    { key: 'resourcetypes', value: 'space,room' },
  ]
  const reading = eventClient.getMyEvents({ maxResults: 15, sortBy: '-createdat', filters }).then(({ items }) => {
    const history = { events: [], buildings: [], rooms: [], spaces: [], resources: [], resourceLookup: {} }
    items.filter(({ resource }) => resource).forEach((event) => addEvent(history, event))
    return history
  })
  reading.catch(() => {
    // The next one asks again.
    if (known === reading) known = undefined
  })
  return reading
}

const { Building, Room, Space } = ReservationEnums.ResourceType

function addEvent(history: ReservationHistory, event: ReservationEvent): void {
  history.events.push(event)
  for (const { resource } of event.resources) {
    if (!resource || Object.hasOwn(history.resourceLookup, resource.id)) continue
    history.resourceLookup[resource.id] = resource
    const { id, type, networkId } = resource
    if (type === Building) addOnce(history.buildings, id)
    if (type === Room) addOnce(history.rooms, id)
    if (type === Space) addOnce(history.spaces, id)
    if (type === Room || type === Space) addOnce(history.buildings, networkId)
  }
  history.resources = [...history.buildings, ...history.rooms, ...history.spaces]
}

function addOnce(ids: string[], id: string | undefined): void {
  if (id && !ids.includes(id)) ids.push(id)
}
