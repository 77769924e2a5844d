import { FloorplanEditorEnums } from '~/platform/enums/floorplan-editor-enums'
import { sort } from '~/platform/lists'
import { t } from '~/platform/texts/texts'

const { Room, Space, POI } = FloorplanEditorEnums.POIs

export type PlaceType = keyof typeof FloorplanEditorEnums.POIs

export const listPlaceTypes = (): { value: PlaceType; label: string }[] => [
  { value: 'Room', label: t('MAPS.PLACES.TYPES.ROOM', 'Room') },
  { value: 'Space', label: t('MAPS.PLACES.TYPES.SPACE', 'Space') },
  { value: 'POI', label: t('MAPS.PLACES.TYPES.POI', 'Point of Interest') },
]

export const translatePlaceType = (type: string): string =>
  listPlaceTypes().find(({ value }) => value.toLowerCase() === type.toLowerCase())?.label ?? type

/** What people call a kind of place, or the class name of its icon. Nothing for a kind that nobody knows. */
export const translateMapsPoi = (
  kind: string | null | undefined,
  what: 'label' | 'icon' = 'label',
): string | undefined => (what === 'icon' ? kinds[kind ?? '']?.icon : kinds[kind ?? '']?.getLabel())

/** A kind to choose from. */
export interface PlaceKind {
  value: string
  label: string
  /** A class name. */
  icon: string
}

/** The kinds of rooms, of spaces or of all other places, as `type` says in any case. A new list for each caller. */
export function getSubTypesList(type: string): PlaceKind[] {
  const group = groups.find(([name]) => name.toLowerCase() === type.toLowerCase())
  const list = Object.keys(group?.[1] ?? {}).map((value) => ({
    value,
    label: translateMapsPoi(value) ?? value,
    icon: translateMapsPoi(value, 'icon') ?? '',
  }))
  sort(list, type.toLowerCase() === 'poi' ? 'label' : 'value')
  return list
}

const groups = Object.entries(FloorplanEditorEnums.POIs)

const kinds: Readonly<Record<string, { icon: string; getLabel: () => string }>> = {
  Building: { icon: 'icon-building', getLabel: () => t('MAPS.PLACES.BUILDING', 'Building') },
  [Room.Room]: { icon: 'icon-room', getLabel: () => t('MAPS.PLACES.ROOM', 'Room') },
  [Room.MeetingRoom]: { icon: 'icon-poi-meeting-room', getLabel: () => t('MAPS.PLACES.MEETING_ROOM', 'Meeting room') },
  [Room.Office]: { icon: 'icon-office', getLabel: () => t('MAPS.PLACES.OFFICE', 'Office') },
  [Room.PhoneBooth]: { icon: 'icon-poi-phone-booth', getLabel: () => t('MAPS.PLACES.PHONE_BOOTH', 'Phone booth') },
  [Room.TrainingRoom]: {
    icon: 'icon-poi-training-room',
    getLabel: () => t('MAPS.PLACES.TRAINING_ROOM', 'Training room'),
  },
  [Space.Desk]: { icon: 'icon-desk', getLabel: () => t('MAPS.PLACES.DESK', 'Desk') },
  [Space.OpenTable]: { icon: 'icon-open-tables', getLabel: () => t('MAPS.PLACES.OPEN_TABLE', 'Open table') },
  [Space.Lounge]: { icon: 'icon-poi-lounge', getLabel: () => t('MAPS.PLACES.LOUNGE', 'Lounge') },
  [POI.Entrance]: { icon: 'icon-poi-entrance', getLabel: () => t('MAPS.PLACES.ENTRANCE', 'Entrance') },
  [POI.Elevator]: { icon: 'icon-poi-elevator', getLabel: () => t('MAPS.PLACES.ELEVATOR', 'Elevator') },
  [POI.Stairs]: { icon: 'icon-poi-stairs', getLabel: () => t('MAPS.PLACES.STAIRS', 'Stairs') },
  [POI.Restroom]: { icon: 'icon-poi-restroom', getLabel: () => t('MAPS.PLACES.RESTROOM', 'Restrooms') },
  [POI.Kitchen]: { icon: 'icon-poi-kitchen', getLabel: () => t('MAPS.PLACES.KITCHEN', 'Kitchen') },
  [POI.Printer]: { icon: 'icon-poi-printer', getLabel: () => t('MAPS.PLACES.PRINTER', 'Printer') },
  [POI.Parking]: { icon: 'icon-poi-parking', getLabel: () => t('MAPS.PLACES.PARKING', 'Parking') },
  [POI.Locker]: { icon: 'icon-poi-locker', getLabel: () => t('MAPS.PLACES.LOCKER', 'Lockers') },
  [POI.MaintenanceRoom]: {
    icon: 'icon-poi-maintenance-room',
    getLabel: () => t('MAPS.PLACES.MAINTENANCE_ROOM', 'Maintenance room'),
  },
}
