import { toCalendarDate } from '@internationalized/date'
import { when } from 'mobx'
import { writeUpdateError } from '~/data/reservations/bookings/event-actions'
import { findEventReader } from '~/data/reservations/bookings/event-client'
import type { Reservation, ReservationEvent } from '~/data/reservations/bookings/reservation'
import type {
  RecurrenceUpdate,
  ReservationChange,
  ReservationRequest,
} from '~/data/reservations/bookings/reservation-request'
import { isTaken } from '~/data/reservations/bookings/taken'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { watchlistReservationHelper, writeWatchlistBanner } from '~/data/visitors/watchlist'
import type { Change } from '~/platform/changes'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { notifyChange, notifySuccessfullReservation } from './announce-booking'
import { beginBooking } from './begin-booking'
import type { BookingForm } from './booking-form'
import { getAttendees, getVisitors, markMatches } from './booking-people'
import { findRequestChanges, joinLists, moveToFirstDay } from './booking-request'
import { readValues, writeRequest } from './booking-values'
import { findObstacle } from './obstacles'

const { AllEvents, ThisEventOnly } = ReservationEnums.RecurrenceUpdate

/** Books, or changes a booking. False when nothing was saved: then the form says why, or people have chosen so. */
export async function saveBooking(booking: BookingForm): Promise<boolean> {
  const { event, form } = booking
  if (form.isSaving) return false
  change(form, { isSaving: true, notice: '' })
  try {
    // A quick finger comes before the answer about the new time.
    await when(() => (form.isAnswered && form.chosenMeetingHost !== undefined) || form.hasCheckFailed)
    if (form.hasCheckFailed || findObstacle(booking) || !(await screen(form))) return false
    return await (event ? editReservation(booking, event) : createReservation(booking))
  } finally {
    change(form, { isSaving: false })
  }
}

/** Whether all who are invited may come. */
async function screen(form: BookingForm['form']): Promise<boolean> {
  const { attendees, participants, places } = form
  try {
    const matches = await watchlistReservationHelper.getWatchlistMatches(
      getVisitors(participants),
      getAttendees(participants, places),
    )
    change(form, { attendees: markMatches(attendees, matches) })
    if (matches.length > 0) change(form, { notice: writeWatchlistBanner(form.attendees) })
    return matches.length === 0
  } catch {
    const notice = t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.SCREENING_FAILED',
      'Your visitors couldn’t be checked, so nothing is booked yet. Please try again.',
    )
    change(form, { notice })
    return false
  }
}

async function createReservation(booking: BookingForm): Promise<boolean> {
  const { form, checkAgain, chooseNextInZone } = booking
  const [place] = form.places
  const request = { ...writeForm(booking), ...browseReservationUIService.getResourcePayload(place?.id) }
  let reservation: Reservation | null
  try {
    reservation = await browseReservationUIService.createReservation(request)
  } catch (failure) {
    // People have been told. Somebody else may have been quicker.
    if (form.zone && isTaken(failure)) chooseNextInZone()
    else checkAgain()
    return false
  }
  notifySuccessfullReservation(reservation, booking)
  return true
}

/** As it is filled in, with everybody as they take part. */
export const writeForm = ({ form, time, isBuildingPass }: BookingForm): ReservationRequest =>
  writeRequest(
    { ...form, attendees: form.participants, meetingHost: form.chosenMeetingHost ?? '' },
    time,
    isBuildingPass,
  )

async function editReservation(booking: BookingForm, event: ReservationEvent): Promise<boolean> {
  const { first, openedTime, isBuildingPass, checkAgain } = booking
  const edit = { before: writeRequest(first, openedTime, isBuildingPass), after: writeForm(booking) }
  const ownChanges = findRequestChanges(edit.before, edit.after)
  if (Object.keys(ownChanges).length === 0) return true
  const scope = event.recurrence ? await askForScope(booking, event) : AllEvents
  if (!scope) return false
  const changes = hasLists(ownChanges) ? await keepOthers(booking, event, ownChanges, edit) : ownChanges
  if (!changes) return false
  let changed: Reservation | ReservationEvent | null
  try {
    changed = await sendChanges(booking, event, changes, scope)
  } catch {
    checkAgain()
    return false
  }
  // Whoever only renames it hears nothing new about the place.
  const isMoved = (['startAt', 'resources', 'recurrence'] as const).some((name) => name in changes)
  notifyChange(isMoved ? changed : null, booking)
  return true
}

const hasLists = ({ attendees, selectedOnDemandReservationRuleIds }: ReservationRequest) =>
  attendees !== undefined || selectedOnDemandReservationRuleIds !== undefined

/** Others may have changed the same booking since the form was opened. Nothing when nobody knows, and then the form says so. */
async function keepOthers(
  { form, options, isBuildingPass }: BookingForm,
  { id }: ReservationEvent,
  changes: ReservationRequest,
  edit: Change<ReservationRequest>,
): Promise<ReservationRequest | undefined> {
  try {
    const event = await findEventReader(options)(id)
    if (!event) return changes
    const { time, ...now } = beginBooking(event, options)
    const current = writeRequest({ ...readValues(now), places: form.places }, time, isBuildingPass)
    return joinLists(changes, current, edit)
  } catch {
    change(form, { notice: writeUpdateError() })
    return undefined
  }
}

/** How much of the series is meant. Nothing when people think better of it. */
const askForScope = (
  { form, time }: BookingForm,
  { startAt }: ReservationEvent,
): Promise<RecurrenceUpdate | undefined> =>
  browseReservationUIService
    .openEditRecurringEventConfirmation({
      hideThisEventOnly: form.isRecurrenceDirty,
      // Moving all of them by days would be another series.
      hideAllEvents: toCalendarDate(toWallClock(startAt, time.timeZone)).compare(toCalendarDate(time.startDate)) !== 0,
    })
    .catch((reason: unknown) => {
      if (reason !== undefined) throw reason
      return undefined
    })

function sendChanges(
  { time }: BookingForm,
  event: ReservationEvent,
  changes: ReservationRequest,
  scope: RecurrenceUpdate,
): Promise<Reservation | ReservationEvent | null> {
  const { patchEvent, patchReservation, getResourcePayload } = browseReservationUIService
  const reservationId = event.reservation?.id ?? event.reservationId
  const sent: ReservationRequest = { ...changes, ...getResourcePayload(event.resource?.id) }
  const firstStart = event.reservation?.effectiveStartAt
  // Without the first day of a series, only the server can move all of it.
  const isForServer = event.recurrence && changes.startAt && !firstStart
  if (scope !== AllEvents || !reservationId || isForServer) {
    const reservation = reservationId ? { reservation: { id: reservationId } } : {}
    // The form moves the series along with its day, which the others keep.
    if (scope === ThisEventOnly) delete sent.recurrence
    return patchEvent({ ...sent, ...reservation, id: event.id, updateOption: scope })
  }
  const whole: ReservationChange = { ...sent, id: reservationId }
  return patchReservation(event.recurrence ? moveToFirstDay(whole, time, firstStart) : whole)
}
