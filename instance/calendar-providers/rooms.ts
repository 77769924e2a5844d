import type {
  ProviderFilter,
  ProviderMapping,
  ProviderRule,
  ServerProviderResource,
} from '~/data/reservations/reservation-provider'
import { fold } from '../core/fold'
import type { CalendarAccount } from './calendar-provider'

/** The rooms that come from buildings that are taken over, as far as the rules let them. */
export function chooseRooms(
  { buildings, rooms }: CalendarAccount,
  mappings: ProviderMapping[] = [],
  rules: ProviderRule[] = [],
): ServerProviderResource[] {
  const taken = mappings.filter(({ targetOption }) => targetOption !== 'None').map((one) => one.providerResourceId)
  const names = buildings.filter(({ id }) => taken.includes(id)).map(({ name }) => name)
  const filters = rules.filter(({ isDisabled }) => !isDisabled).flatMap((rule) => rule.filters)
  return rooms.filter(
    (room) =>
      (mappings.length === 0 || names.includes(room.building ?? '')) && filters.every((filter) => fits(room, filter)),
  )
}

function fits(room: ServerProviderResource, { operator, propertyName, values }: ProviderFilter): boolean {
  const { id, name, email = '', providerFacilities = [] } = room
  const known = { roomId: [id], roomName: [name], roomEmail: [email], facilities: providerFacilities }[
    propertyName
  ].map(fold)
  const isWhole = operator === 'Equals' || operator === 'NotEquals'
  const isFound = values.some((value) =>
    known.some((text) => (isWhole ? text === fold(value) : text.includes(fold(value)))),
  )
  return isFound === !operator.startsWith('Not')
}
