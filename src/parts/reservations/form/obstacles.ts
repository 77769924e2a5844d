import { canSkipTaken } from '~/data/reservations/availability/place-availability'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { writeWatchlistBanner } from '~/data/visitors/watchlist'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import type { BookingForm } from './booking-form'

const { Conflict, Unavailable } = ReservationEnums.ResourceStatus

/** What stands against saving, as far as anybody knows yet. The button stays off while there is something. */
export function findObstacle({ event, options, form, time }: BookingForm): string | undefined {
  const { places, zone } = form
  if (form.isInPast) {
    return t('EMPLOYEEAPP.RESERVATIONS.LABELS.TIME_IS_OVER', 'This time has begun already. Choose a later one.')
  }
  if (places.length === 0) {
    if (zone && !form.isAnswered) return undefined
    return zone
      ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.ZONE_IS_FULL', 'Nothing in {{name}} is free then.', { name: zone.name })
      : t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHOOSE_A_PLACE', 'Choose a place first.')
  }
  // While the answer is on its way, nobody knows more.
  if (!form.isAnswered) return undefined

  const withCode = places.find(
    (place) =>
      !event &&
      !browseReservationUIService.getResouceSupportedActions(place, options.skipQrCodeCheck, form.startAt).create,
  )
  if (withCode) {
    return t('EMPLOYEEAPP.RESERVATIONS.LABELS.SCAN_FIRST', 'To book {{name}}, scan the code at the place.', {
      name: withCode.name,
    })
  }
  // Before the place, which isn't free for so many.
  if (form.inPerson > form.availableCapacity) {
    return t('EMPLOYEEAPP.RESERVATIONS.LABELS.TOO_FEW_SEATS', 'There are seats for {{number}}.', {
      number: form.availableCapacity,
    })
  }
  const taken = places.find((place) => !isFree(place))
  if (taken) return writeTaken(taken, time.recurrence !== null)
  if (form.inPerson === 0) {
    return t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOBODY_THERE', 'Somebody has to come in person.')
  }
  const [unreachable] = form.unreachableVisitors
  if (unreachable) {
    return t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.NO_WAY_TO_REACH',
      'To take part online, {{name}} needs an email address.',
      {
        name: unreachable.name,
      },
    )
  }
  const isSomebodyMeant = form.participants.some(({ isWatchlistMatch }) => isWatchlistMatch)
  return isSomebodyMeant ? writeWatchlistBanner(form.participants) : undefined
}

/** Of a series, some organisations let people skip the times that are taken. */
function isFree({ isAvailable, reservableStatus, constraintErrors = [], conflicts = [] }: ReservableResource): boolean {
  if (reservableStatus === Unavailable || constraintErrors.length > 0) return false
  if (reservableStatus === Conflict || conflicts.length > 0) return canSkipTaken()
  return isAvailable === true
}

const writeTaken = ({ name, conflicts = [] }: ReservableResource, isSeries: boolean): string =>
  isSeries && conflicts.length > 0
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.TAKEN_ON_DAYS', '{{name}} is taken on {{count}} of these days.', {
        name,
        count: conflicts.length,
      })
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.CANT_HAVE_IT', '{{name}} can’t be booked then.', { name })

/** Says what the button does: "Book Birch", "Book 3 places (2 conflicts)". */
export function getConfirmLabel({ event, isBuildingPass, form }: BookingForm): string {
  const { places, conflicts } = form
  const [only, another] = places
  const action = event
    ? t('COMMON.ACTIONS.SAVE_CHANGES', 'Save changes')
    : another
      ? t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK_PLACES', 'Book {{count | one: # place | other: # places}}', {
          count: places.length,
        })
      : only
        ? t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK_PLACE', 'Book {{name}}', { name: only.name })
        : isBuildingPass
          ? t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK_PASS', 'Book a pass')
          : t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK', 'Book')
  if (conflicts.length === 0) return action
  return t(
    'EMPLOYEEAPP.RESERVATIONS.ACTIONS.WITH_CONFLICTS',
    '{{action}} ({{conflicts | one: # conflict | other: # conflicts}})',
    {
      action,
      conflicts: conflicts.length,
    },
  )
}
