import type { CalendarResource } from '~/data/maps/calendar-resource'
import type { MapMetadata } from '~/data/maps/map-item'
import { getSubTypesList, listPlaceTypes, type PlaceType, translateMapsPoi } from '~/data/maps/place-kinds'
import { FloorplanEditorEnums } from '~/platform/enums/floorplan-editor-enums'
import { MapEnums } from '~/platform/enums/map-enums'
import { t } from '~/platform/texts/texts'
import type { EditedPoi } from '../store/edited-floor'

type Changes = Partial<EditedPoi>

const { Room, POI } = FloorplanEditorEnums.POIs
const { Capacity } = MapEnums.PoiMetadata
const { RoomPhoto } = MapEnums.PoiAsset

/** Whether nobody has given the place a name of its own: it is called by its kind. */
export function hasKindAsName(name: string | undefined): boolean {
  const own = name?.toLowerCase()
  if (!own) return true
  const kinds = listPlaceTypes().flatMap(({ value, label }) => [{ label }, ...getSubTypesList(value)])
  return kinds.some(({ label }) => label.toLowerCase() === own)
}

/** The name follows the kind until somebody gives the place one of its own. */
export const changeSubType = ({ name }: EditedPoi, subType: string): Changes => ({
  subType,
  ...(hasKindAsName(name) && { name: translateMapsPoi(subType) ?? subType }),
})

/** A place that has become one for bookings here can be booked, unless people only find their way by it. */
export function changeType(place: EditedPoi, type: PlaceType, isNewlyBookedHere = false): Changes {
  const subType = type === 'Room' ? Room.Room : (getSubTypesList(type)[0]?.value ?? '')
  return {
    type,
    ...(type === 'POI' && { facilities: [], metadata: withCapacity(place.metadata, null) }),
    ...(isNewlyBookedHere && { isBookable: type !== 'POI' }),
    ...changeSubType(place, subType),
  }
}

export const readCapacity = ({ metadata }: EditedPoi): number | null => Number(metadata?.[Capacity]) || null

export function withCapacity(metadata: MapMetadata | undefined, capacity: number | null): MapMetadata {
  const { [Capacity]: _, ...others } = metadata ?? {}
  return capacity ? { ...others, [Capacity]: capacity } : others
}

/** Lifts and stairs lead to those of the same name on other floors. */
export const leadsToOtherFloors = ({ subType }: EditedPoi): boolean =>
  subType === POI.Elevator || subType === POI.Stairs

/** Which calendar has a place's bookings. */
export type BookingWay = 'none' | 'passport' | 'reservations'

const bookedHere = 'OrvantiReservation'

export const isBookedHere = ({ calendarResource }: Pick<EditedPoi, 'calendarResource'>): boolean =>
  calendarResource?.calendarProviderType === bookedHere

export const listBookingWays = (): { value: BookingWay; label: string }[] => [
  { value: 'reservations', label: t('MAPS.EDITOR.BOOKED_HERE', 'This app’s') },
  { value: 'passport', label: t('MAPS.EDITOR.BOOKED_IN_CALENDAR', 'That of a room in your calendars') },
  { value: 'none', label: t('MAPS.EDITOR.NO_CALENDAR', 'None') },
]

export const readBookingWay = (place: EditedPoi): BookingWay =>
  isBookedHere(place) ? 'reservations' : place.calendarResource ? 'passport' : 'none'

export const changeBookingWay = ({ type }: EditedPoi, way: BookingWay): Changes =>
  way === 'reservations'
    ? { calendarResource: { calendarProviderType: bookedHere }, isBookable: type !== 'POI' }
    : { calendarResource: null }

/** The place is called as it is in the calendar, and has as many seats. A typed text is the room's address. */
export function linkToCalendar(place: EditedPoi, chosen: Partial<CalendarResource> | null): Changes {
  const { id, name = '', capacity } = chosen ?? {}
  return {
    calendarResource: id ? chosen : name ? { email: name } : {},
    name: name || translateMapsPoi(place.subType) || place.name,
    ...(capacity && { metadata: withCapacity(place.metadata, capacity) }),
  }
}

export const findRoomPhoto = ({ mediaAssets }: EditedPoi) => mediaAssets?.findLast(({ key }) => key === RoomPhoto)

/** The address alone says that a picture is new: with the old one's content, that one would stay. */
export const changePhoto = ({ mediaAssets = [] }: EditedPoi, workspaceUrl: string | null): Changes => ({
  mediaAssets: [
    ...mediaAssets.filter(({ key }) => key !== RoomPhoto),
    ...(workspaceUrl ? [{ key: RoomPhoto, workspaceUrl, type: 'Image' }] : []),
  ],
})
