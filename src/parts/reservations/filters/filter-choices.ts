import { getSubTypesList } from '~/data/maps/place-kinds'
import type { ReservableType } from '~/data/reservations/places/resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { resourceTypeItemHelper } from '~/data/reservations/places/resource-type-item-helper'
import type { FieldOption } from '~/kit/fields/field-option'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isPoiResourceReservable } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'

const { Room, Space, Poi } = ReservationEnums.ResourceType
const zone = RAZEnums.NetworkType.Zone

export const getStatusItems = (): FieldOption[] => [
  { value: 'all', label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_STATUSES', 'Free or not') },
  { value: 'available', label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_AVAILABLE', 'Free') },
  { value: 'unavailable', label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_UNAVAILABLE', 'Taken') },
]

/** Only kinds that can be booked there; all of them while nobody knows. */
export function getTypeItems(known?: readonly ReservableType[]): FieldOption[] {
  const names = namesIn(known, ({ type }) => [type])
  return [
    ...resourceTypeItemHelper.getTypeItems().filter(({ value }) => value === 'all' || !names || names.has(value)),
    ...(browseReservationUIService.isReservableNeighborhoodEnabled()
      ? [{ value: zone, label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCES.ZONES', 'Zones') }]
      : []),
  ]
}

/** The kinds within a type, headed by "all". None for all types, and for zones. */
export function getSubTypeItems(type: string, known?: readonly ReservableType[]): FieldOption[] {
  const all = allOfType[type]?.()
  if (!all || (type === Poi.toLowerCase() && !isPoiResourceReservable())) return []
  const names = namesIn(known, ({ subTypes }) => subTypes)
  const kinds = getSubTypesList(type).filter(({ value }) => !names || names.has(value.toLowerCase()))
  return [{ value: 'all', label: all }, ...kinds]
}

const allOfType: Readonly<Record<string, () => string>> = {
  [Room.toLowerCase()]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_ROOM_TYPES', 'All rooms'),
  [Space.toLowerCase()]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_SPACE_TYPES', 'All desks and tables'),
  [Poi.toLowerCase()]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_POI_TYPES', 'All of them'),
}

const namesIn = (known: readonly ReservableType[] | undefined, read: (type: ReservableType) => string[]) =>
  known && new Set(known.flatMap(read).map((name) => name.toLowerCase()))

export const getLightingItems = (): FieldOption[] => [
  { value: 'all', label: t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.STATES.ALL_LIGHTING_STATES', 'Any light') },
  { value: 'Dark', label: t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.STATES.DARK', 'Dark') },
  { value: 'Dim', label: t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.STATES.DIM', 'Dim') },
  { value: 'Good', label: t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.STATES.GOOD', 'Good light') },
  { value: 'Bright', label: t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.STATES.BRIGHT', 'Bright') },
]

export const labelOf = (items: readonly FieldOption[], value: string): string =>
  items.find((item) => item.value.toLowerCase() === value.toLowerCase())?.label ?? value
