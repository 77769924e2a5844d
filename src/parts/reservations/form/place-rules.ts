import { toCalendarDateTime, type CalendarDateTime } from '@internationalized/date'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { OfficeHour } from '~/data/reservations/times/office-hours'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import type { BookingTimeOptions } from './time/booking-time'

const { ConstraintRule, Duration, ResourceType } = ReservationEnums

type Places = readonly ReservableResource[]

/** How long a booking of these places may be. `openedLength` stays possible: it was so when the drawer opened. */
export function findTimeLimits(
  places: Places,
  start: Date,
  openedLength: number,
): Pick<BookingTimeOptions, 'minDuration' | 'requiredDuration' | 'maxDuration' | 'allowAllDay'> {
  const { defaultWorkspaceReservationDuration: usual = 30, isAllDayReservationsEnabled } =
    browseReservationUIService.getReservationConfiguration() ?? {}
  const minDuration = Math.min(usual || 30, 30)
  const allowAllDay = isAllDayReservationsEnabled !== false
  const [place, another] = places
  // Of several places, each has its own limits, and the server judges them.
  if (!place || another) return { minDuration, requiredDuration: 0, allowAllDay }

  const limits = browseReservationUIService.getResourceReservableDurationFromRestrictions(place, start)
  const { minDuration: shortest = 0, maxDuration: longest } = limits
  return {
    minDuration,
    requiredDuration: Math.min(shortest, openedLength || shortest),
    ...(longest && { maxDuration: Math.max(longest, openedLength) }),
    allowAllDay: allowAllDay && (!longest || longest >= Duration.OneDay),
  }
}

/** How often something can be booked in a series, and until when: by the strictest rule of the places. */
export function findRecurrenceRule(places: Places, start: CalendarDateTime, startAt: Date) {
  const values = places.flatMap((place) => {
    const rule = browseReservationUIService.getResourceRestriction(
      ConstraintRule.RecurrenceReservationRule,
      place,
      startAt,
    )
    return rule?.value ?? []
  })
  // 0 is no limit.
  const strictest = (name: 'maxOccurrences' | 'maxLength') => {
    const limits = values.flatMap((value) => value[name] || [])
    return limits.length > 0 ? Math.min(...limits) : undefined
  }
  const days = strictest('maxLength')
  return {
    maxOccurrences: strictest('maxOccurrences'),
    ...(days !== undefined && { maxDate: toCalendarDateTime(start).add({ days }) }),
  }
}

/** When the places are open, each time span once. */
export function generateOfficeHours(places: Places): OfficeHour[] {
  if (!featureService.isFeatureSupported(PlatformEnums.Features.ReservationOfficeHours)) return []
  const hours = places.flatMap((place): OfficeHour[] => {
    const { id, networkId = '', networkName, officeHourConfiguration: own } = place
    if (!own || place.type === ResourceType.Building) return []
    const isOwn = own.type === 'Explicit'
    const { startTime, endTime } = (isOwn ? own : place.inheritedOfficeHourConfiguration) ?? {}
    if (!startTime || !endTime) return []
    return [{ id: isOwn ? id : networkId, startTime, endTime, building: networkName, buildingId: networkId }]
  })
  const isSame = (one: OfficeHour, other: OfficeHour) =>
    one.startTime === other.startTime && one.endTime === other.endTime
  return hours.filter((one, index) => hours.findIndex((other) => isSame(one, other)) === index)
}

/** How many people can be there. Infinite where one of the places doesn't say. */
export function findCapacity(places: Places): number {
  if (browseReservationUIService.getReservationConfiguration()?.isSkipNaturalCapacityCheck) return Infinity
  return places.reduce((total, { type, subType, capacity, currentCapacity = capacity }) => {
    if (type === ResourceType.Building) return total + 1
    return total + (currentCapacity || (subType === 'Desk' ? 1 : Infinity))
  }, 0)
}

/** Whether bookings there are private, and whether people can choose. Of one place its own word counts. */
export function findSensitivity(places: Places): { isPrivate: boolean; canChange: boolean } {
  const { defaultSensitivity = 'Public' } = browseReservationUIService.getReservationConfiguration() ?? {}
  const [place, another] = places
  const own = place?.defaultSensitivity === 'Inherit' ? undefined : place?.defaultSensitivity
  const sensitivity = another ? defaultSensitivity : own || place?.inheritedDefaultSensitivity || defaultSensitivity
  return { isPrivate: sensitivity.endsWith('Private'), canChange: !sensitivity.startsWith('Always') }
}
