import dayjs from 'dayjs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { allTasks, type Task } from '~/platform/requests/task'
import type { DateInput } from '~/platform/time/time-zone-helper'
import { t } from '~/platform/texts/texts'
import type { AtPlace } from '../bookings/reservation-request'
import type { Resource } from '../places/resource'
import type { ConstraintError } from '../rules/constraint-validation'
import { reservationSettings } from '../settings/reservation-settings'
import type { Recurrence } from '../times/recurrence'
import type { RecurrenceAvailability } from './availability'
import { availabilityClient } from './availability-client'
import { agreesWith, getNextFreeSlot, getResourceSchedules, type ScheduleStatus } from './place-schedule'
import type { ReservableResource } from './reservable-resource'

const { Duration, RecurrenceAvailability: Occurrence, ResourceStatus } = ReservationEnums

/** What somebody wants to book, in one place. */
interface AvailabilityRequest extends AtPlace {
  resourceId: string
  /** Instants. */
  startDate: DateInput
  /** Doesn't count for office hours, which each place has its own of. */
  endDate?: DateInput | null
  /** In minutes, or one of the words of `Duration`. */
  duration?: number | string
  isAllDay?: boolean
  isOfficeHour?: boolean
  timeZone?: string | null
  recurrence?: Recurrence | null
  /** The booking that is being changed, so that it doesn't stand in its own way. */
  excludeReservationId?: string
  excludeEventId?: string
  numberOfAttendee?: number
  /** What somebody wants to do, such as "Create". */
  action?: string
  /** Both for a place that people may only look at. */
  isReservable?: boolean | 'true,false'
  /** Also reads how warm, light and loud it is there. */
  includeHealthInfo?: boolean
}

/** Whether that can be booked, and what stands against it. */
export interface AvailabilityResult {
  isAvailable: boolean
  /** The place, as it is at that time. Missing when it can't be found there. */
  resource?: ReservableResource | Resource
  /** See `ResourceStatus`. */
  reservableStatus: string
  /** The rules that the time breaks. */
  constraintErrors: ConstraintError[]
  /** Of a series: the times that are taken, and those that break a rule. */
  conflicts: RecurrenceAvailability[]
  invalidRules: RecurrenceAvailability[]
  /** How the day looks there, for those who have asked for it. */
  schedules?: ScheduleStatus
}

/** Checks before somebody books a place. All reject when a request fails, and say nothing to people. */
export const placeAvailability = {
  getResourceSchedules,
  getNextFreeSlot,

  /** Once, or every time of a series when its first time is free. */
  checkEventAvailability(request: AvailabilityRequest, includeSchedules = false): Task<AvailabilityResult> {
    const checking = placeAvailability
      .checkEventDateTimeAvailability(request)
      .map((first) =>
        first.isAvailable && request.recurrence ? placeAvailability.checkRecurrenceAvailability(request) : first,
      )
    if (!includeSchedules) return checking
    return allTasks([checking, getResourceSchedules(request)]).map(([availability, schedules]) => ({
      ...availability,
      schedules: correct(schedules, availability, request),
    }))
  },

  /** One time, even of a series. */
  checkEventDateTimeAvailability: (request: AvailabilityRequest): Task<AvailabilityResult> =>
    availabilityClient
      .getReservableResources(
        criteriaHelper.withFilters(
          { limit: 1 },
          {
            ResourceIds: request.resourceId,
            StartAt: writeInstant(request.startDate),
            EndAt: endOf(request),
            includesourceobject: true,
            reservablestatus: 'available,unavailable,checkin',
            IsAllDayEvent: request.isAllDay || undefined,
            IsOfficeHourEvent: isForOfficeHours(request) || undefined,
            timezone: request.timeZone,
            excludereservationid: request.excludeReservationId,
            excludeeventid: request.excludeEventId,
            numberOfAttendee: request.numberOfAttendee || undefined,
            resourceLinkId: request.resourceLinkId,
            actions: request.action,
            isReservable: request.isReservable || undefined,
            includeHealthInfo: request.includeHealthInfo || undefined,
          },
        ),
      )
      .map(({ items: [resource] }) => {
        const reservableStatus = resource?.reservableStatus ?? ResourceStatus.Unavailable
        return {
          isAvailable: reservableStatus === ResourceStatus.Available,
          resource,
          reservableStatus,
          constraintErrors: resource?.constraintValidationResult?.errors ?? [],
          conflicts: [],
          invalidRules: [],
        }
      }),

  /** The first year of a series, if it is daily. */
  checkRecurrenceAvailability: (request: AvailabilityRequest): Task<AvailabilityResult> =>
    availabilityClient
      .checkRecurrenceAvailability(request.resourceId, {
        start: 0,
        limit: 365,
        eventStartAt: writeInstant(request.startDate),
        eventEndAt: endOf(request),
        includeImplicitEvent: true,
        pattern: request.recurrence?.pattern ?? null,
        range: request.recurrence?.range ?? null,
        ...(request.isAllDay && { isAllDayEvent: true }),
        ...(isForOfficeHours(request) && { isOfficeHourEvent: true }),
        ...(request.numberOfAttendee && { numberOfAttendee: request.numberOfAttendee }),
        ...(request.excludeReservationId && { excludeReservationId: request.excludeReservationId }),
        ...(request.excludeEventId && { excludeEventId: request.excludeEventId }),
      })
      .map(({ items }) => {
        const [conflicts, invalidRules] = [Occurrence.Conflict, Occurrence.InvalidRule].map((wanted) =>
          items.filter(({ status }) => status === wanted),
        ) as [RecurrenceAvailability[], RecurrenceAvailability[]]
        const isAvailable = invalidRules.length === 0 && (conflicts.length === 0 || canSkipTaken())
        return {
          isAvailable,
          resource: items.at(-1)?.resource,
          reservableStatus: isAvailable ? ResourceStatus.Available : ResourceStatus.Unavailable,
          constraintErrors: [],
          conflicts,
          invalidRules,
        }
      }),
}

/** Whether a series can be booked without the times that are taken. */
export const canSkipTaken = (): boolean =>
  reservationSettings.getReservationConfiguration()?.allowOccurenceConflict === true

const isForOfficeHours = ({ duration, isOfficeHour }: AvailabilityRequest) =>
  isOfficeHour || duration === Duration.OfficeHours

const endOf = (request: AvailabilityRequest) =>
  isForOfficeHours(request) || !request.endDate ? undefined : writeInstant(request.endDate)

const writeInstant = (date: DateInput): string => dayjs(date).toISOString()

/** What the check says counts. */
function correct(
  schedules: ScheduleStatus,
  { isAvailable }: AvailabilityResult,
  { isAllDay }: AvailabilityRequest,
): ScheduleStatus {
  if (agreesWith(schedules, { isAvailable, isAllDay })) return schedules
  const statusLabel = isAvailable
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESOURCE_AVAILABLE', 'Available')
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESOURCE_UNAVAILABLE', 'Unavailable')
  return { ...schedules, statusLabel }
}
