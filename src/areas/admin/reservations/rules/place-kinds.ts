/*
 * Offers the kinds of places that a rule can be limited to and puts a rule's choice into words.
 * Resource types are the coarse choice, and sub types narrow rooms, spaces and points of interest.
 * The label is built from the same two lists that are offered for choosing, so both use the same
 * words.
 */
import { getSubTypesList } from '~/data/maps/place-kinds'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

const { Building, Zone, Room, Space, Poi } = ReservationEnums.ResourceType
const { Floor } = RAZEnums.NetworkType

/** The kinds of places that a rule of such a place can be meant for: what lies in it, and itself. */
export function getResourceTypeItems(placeType: string): { value: string; label: string }[] {
  // The order matters: the part from a place's own type onwards is what can be chosen for it.
  const kinds = [
    { value: Building, label: t('RESERVATIONS.RULES.BUILDINGS', 'Buildings') },
    { value: Floor, label: t('RESERVATIONS.RULES.FLOORS', 'Floors') },
    { value: Zone, label: t('RESERVATIONS.RULES.ZONES', 'Zones') },
    { value: Room, label: t('RESERVATIONS.RULES.ROOMS', 'Rooms') },
    { value: Space, label: t('RESERVATIONS.RULES.SPACES', 'Spaces') },
    { value: Poi, label: t('RESERVATIONS.RULES.POIS', 'Points of Interest') },
  ]
  // These have nothing further inside to choose from.
  if ([Room, Space, Poi].some((type) => type === placeType)) return []
  // A zone gets zones, rooms, spaces and points of interest. An unlisted type is found at -1,
  // which `Math.max` turns into the whole list; `slice(-1)` would give only the last kind.
  const own = kinds.findIndex(({ value }) => value === placeType)
  return kinds.slice(Math.max(0, own))
}

/** The kinds of rooms, spaces and others, under their headings. */
export const getSubTypeGroups = (resourceTypes: readonly string[] = []) =>
  [
    { type: Room, label: t('RESERVATIONS.RULES.ROOMS', 'Rooms') },
    { type: Space, label: t('RESERVATIONS.RULES.SPACES', 'Spaces') },
    { type: Poi, label: t('RESERVATIONS.RULES.POIS_HEADING', 'Points Of Interest') },
  ]
    .filter(({ type }) => resourceTypes.length === 0 || resourceTypes.includes(type))
    .map((group) => ({ ...group, items: getSubTypesList(group.type) }))

/** Which places a rule is meant for: "Floors, Phone booth". Nothing for all. */
export function getPlacesLabel({ resourceTypes = [], resourceSubTypes = [] }: ReservationRule): string {
  const kinds = getSubTypeGroups(resourceTypes).map(({ type, items }) => ({
    type,
    labels: items.filter(({ value }) => resourceSubTypes.includes(value)).map(({ label }) => label),
  }))
  // Asking for a building gives all the kinds, as it is the first in the list.
  const types = getResourceTypeItems(Building).filter(({ value }) => resourceTypes.includes(value))
  // Types Floor and Room with the sub type PhoneBooth leave one narrowed group, Room. Its heading
  // is dropped below, since "Rooms" would claim all of them, and "Floors" stays.
  const narrowed = kinds.filter(({ labels }) => labels.length > 0)
  return listFacts([
    ...types.filter(({ value }) => !narrowed.some(({ type }) => type === value)).map(({ label }) => label),
    ...narrowed.flatMap(({ labels }) => labels),
  ])
}
