/*
 * Decides whether a caller may change a calendar provider, and throws a 403 where a place
 * concerned is in somebody else's care. Both exported checks reduce mappings to the same few
 * fields and hand them to one helper, which turns targets into locations and asks who administers
 * them. The check for a change passes on the mappings of buildings that differ, and all earlier
 * mappings when a provider-wide setting differs.
 */
import type { ProviderMapping } from '~/data/reservations/outside-calendars/reservation-provider'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { groupBy } from '../core/derive'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { administers } from '../locations/location-tree'
import { calendarAccounts, type CalendarProvider } from './calendar-provider'

/** Each building is in the care of those who administer where it goes, and where it went before. */
export function refuseOthersBuildings(provider: CalendarProvider, sent: Partial<CalendarProvider>, call: Call): void {
  const before = provider.mappings ?? []
  // Where no mappings were sent, both sides are the same and no building counts as touched.
  const after = sent.mappings ?? before
  const buildings = calendarAccounts(call.data).find(provider.passportId)?.buildings ?? []
  // A floor leads to its building's id, so a change to one floor brings the whole building into
  // the check.
  const buildingOf = new Map(
    buildings.flatMap(({ id, floors = [] }) => [id, ...floors.map((floor) => floor.id)].map((one) => [one, id])),
  )
  const byBuilding = (mappings: ProviderMapping[]) =>
    groupBy(mappings.map(essenceOf), ({ providerResourceId }) => [buildingOf.get(providerResourceId) ?? ''])
  const [earlier, later] = [byBuilding(before), byBuilding(after)]
  const touched = buildings.flatMap(({ id }) => {
    const [was, is] = [earlier.get(id) ?? [], later.get(id) ?? []]
    // Compared as text, so the same mappings in another order count as a change too.
    return JSON.stringify(was) === JSON.stringify(is) ? [] : [...was, ...is]
  })
  // What holds for all rooms concerns everybody who has some.
  const isForAll = (['rules', 'isEventSynced', 'eventSyncDurationInMinutes', 'passportId', 'status'] as const).some(
    (field) =>
      sent[field] !== undefined && JSON.stringify(sent[field]) !== JSON.stringify(provider[field] ?? sent[field]),
  )
  refuseUnless([...touched, ...(isForAll ? before.map(essenceOf) : [])], call)
}

export const refuseUnlessAll = ({ mappings = [] }: CalendarProvider, call: Call): void =>
  refuseUnless(mappings.map(essenceOf), call)

function refuseUnless(mappings: ReturnType<typeof essenceOf>[], { data, me }: Call): void {
  // A floor stands for its location; another id is taken for a location itself, and a missing
  // target drops out.
  const locationIds = mappings.flatMap(({ targetId }) => data.floors.find(targetId)?.locationId ?? targetId ?? [])
  const others = locationIds.find((id) => data.locations.find(id) && !administers(me, id, data))
  if (others) throw new Refusal(403, `${data.locations.get(others).name} is in somebody else’s care.`)
}

/** Clients write nothing, null or the empty id where there is no target. */
const essenceOf = ({ providerResourceId, targetId, targetType, targetOption }: ProviderMapping) => ({
  providerResourceId,
  targetId: targetId && targetId !== RAZEnums.Guid.Empty ? targetId : undefined,
  targetType,
  targetOption,
})
