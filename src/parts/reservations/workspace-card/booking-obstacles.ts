import type { TimeSpan } from '~/data/reservations/availability/availability'
import type { ConstraintError } from '~/data/reservations/rules/constraint-validation'
import { isPlaceClosed } from '~/data/reservations/places/closed-places'
import { translateResourceStatus } from '~/data/reservations/places/place-labels'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

const { Available, Inactive } = ReservationEnums.ResourceStatus

/** What stands against booking a place at the time that somebody wants, or has to be known first. */
interface BookingObstacles {
  /** In the server's order, also those that say the same. */
  constraintErrors: ConstraintError[]
  /** What they say, each once. */
  restrictions: string[]
  /** The times of a series that are taken, and their days. */
  conflicts: TimeSpan[]
  conflictDays: string[]
  requiresApproval: boolean
  /** Whether people have to scan the code on the door. */
  needsCode: boolean
}

/** Rules for some time only count when the booking begins then: now, unless given. */
export function findObstacles(place: ReservableResource, ignoresCode = false, startAt?: Date): BookingObstacles {
  const { getConstraintErrorLabel, isResourceRequireApproval, getResouceSupportedActions } = browseReservationUIService
  const constraintErrors = place.constraintErrors ?? place.constraintValidationResult?.errors ?? []
  const conflicts = place.conflicts ?? []
  return {
    constraintErrors,
    restrictions: [...new Set(constraintErrors.flatMap((error) => getConstraintErrorLabel(error) || []))],
    conflicts,
    conflictDays: conflicts.map(({ startAt }) => datetime(startAt, 'd', place.currentTimeZone ?? place.timeZone)),
    requiresApproval: isResourceRequireApproval(place, startAt),
    needsCode: !getResouceSupportedActions(place, ignoresCode, startAt).create,
  }
}

/** How a place stands, in a word or two. */
export function writeStatus(place: ReservableResource, { restrictions, conflicts }: BookingObstacles): string {
  const { isReservable = false, reservableStatus: status } = place
  if (!isReservable || isPlaceClosed(place)) return translateResourceStatus(Inactive)
  if (conflicts.length > 0) return t('EMPLOYEEAPP.RESERVATIONS.LABELS.PARTLY_TAKEN', 'Taken on some days')
  const isRestricted = restrictions.length > 0 && status !== Available
  if (isRestricted) return t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOT_THEN', 'Not at this time')
  return translateResourceStatus(status)
}

/** The most important first. Of a series, the days on which the place is taken. */
export function writeObstacles({
  restrictions,
  conflictDays,
  requiresApproval,
  needsCode,
}: BookingObstacles): string[] {
  return [
    ...restrictions,
    ...(conflictDays.length > 0 ? [writeDayList(conflictDays)] : []),
    ...(requiresApproval ? [t('EMPLOYEEAPP.RESERVATIONS.LABELS.NEEDS_APPROVAL', 'Somebody has to approve it.')] : []),
    ...(needsCode
      ? [
          t(
            'EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKING_RESOURCE_AVAILABILTY_FOR_TIME_QR_CODE_REQUIRED',
            'To book it, scan the code at the place.',
          ),
        ]
      : []),
  ]
}

/** As many as people read. */
export function writeDayList(days: readonly string[]): string {
  const shown = listFacts(days.slice(0, 4))
  const number = days.length - 4
  return number > 0
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.DAYS_AND_MORE', '{{days}} and {{number}} more', { days: shown, number })
    : shown
}
