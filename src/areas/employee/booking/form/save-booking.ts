import { toCalendarDate } from '@internationalized/date'
import { when } from 'mobx'
import { getRecordHref, recordStates } from '~/data/links/record-links'
import type { Reservation, ReservationEvent } from '~/data/reservations/reservation'
import type { RecurrenceUpdate, ReservationChange, ReservationRequest } from '~/data/reservations/reservation-request'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { isTaken } from '~/data/reservations/taken'
import { watchlistReservationHelper } from '~/data/visitors/watchlist'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { notificationHelper } from '~/platform/toasts'
import type { BookingForm } from './booking-form'
import { getAttendees, getVisitors, markMatches } from './booking-people'
import { findChanges, moveToFirstDay } from './booking-request'
import { writeRequest } from './booking-values'
import { findObstacle } from './obstacles'

const { AllEvents } = ReservationEnums.RecurrenceUpdate

/** How much text the toast has room for. */
const MAX_RESOURCE_NAME_LENGTH = 60

/** Books, or changes a booking. False when nothing was saved: then the form says why, or people have chosen so. */
export async function saveBooking(booking: BookingForm): Promise<boolean> {
  const { event, form } = booking
  if (form.isSaving) return false
  change(form, { isSaving: true, notice: '' })
  try {
    // A quick finger comes before the answer about the new time.
    await when(() => form.isAnswered || form.hasCheckFailed)
    if (form.hasCheckFailed || findObstacle(booking) || !(await screen(form))) return false
    return await (event ? editReservation(booking, event) : createReservation(booking))
  } finally {
    change(form, { isSaving: false })
  }
}

/** Whether all who are invited may come. */
async function screen(form: BookingForm['form']): Promise<boolean> {
  const { attendees, places } = form
  try {
    const watchlistMatches = await watchlistReservationHelper.getWatchlistMatches(
      getVisitors(attendees),
      getAttendees(attendees, places),
    )
    change(form, { watchlistMatches, attendees: markMatches(attendees, watchlistMatches) })
    return watchlistMatches.length === 0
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
  const { form, time, isBuildingPass, checkAgain, chooseNextInZone } = booking
  const [place] = form.places
  const request = {
    ...writeRequest(form, time, isBuildingPass),
    ...browseReservationUIService.getResourcePayload(place?.id),
  }
  try {
    const reservation = await browseReservationUIService.createReservation(request)
    notifySuccessfullReservation(reservation, booking)
    return true
  } catch (failure) {
    // People have been told. Somebody else may have been quicker.
    if (form.zone && isTaken(failure)) chooseNextInZone()
    else checkAgain()
    return false
  }
}

async function editReservation(booking: BookingForm, event: ReservationEvent): Promise<boolean> {
  const { first, form, openedTime, time, isBuildingPass, checkAgain } = booking
  const [before, after] = [writeRequest(first, openedTime, isBuildingPass), writeRequest(form, time, isBuildingPass)]
  const changes = findChanges(before, after)
  if (Object.keys(changes).length === 0) return true
  const scope = event.recurrence ? await askForScope(booking, event) : AllEvents
  if (!scope) return false
  try {
    await sendChanges(booking, event, changes, scope)
  } catch {
    checkAgain()
    return false
  }
  notificationHelper.showSuccess(t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHANGES_SAVED', 'Your booking is changed.'))
  return true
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
): Promise<unknown> {
  const { patchEvent, patchReservation, getResourcePayload } = browseReservationUIService
  const reservationId = event.reservation?.id ?? event.reservationId
  const sent = { ...changes, ...getResourcePayload(event.resource?.id) }
  const firstStart = event.reservation?.effectiveStartAt
  // Without the first day of a series, only the server can move all of it.
  const isForServer = event.recurrence && changes.startAt && !firstStart
  if (scope !== AllEvents || !reservationId || isForServer) {
    const reservation = reservationId ? { reservation: { id: reservationId } } : {}
    return patchEvent({ ...sent, ...reservation, id: event.id, updateOption: scope })
  }
  const whole: ReservationChange = { ...sent, id: reservationId }
  return patchReservation(event.recurrence ? moveToFirstDay(whole, time, firstStart) : whole)
}

/** Says what is booked, and when, by the clocks by which it was chosen. */
export function notifySuccessfullReservation(reservation: Reservation | null, { form, time }: BookingForm): void {
  const { timeZone, isAllDay } = time
  const start = datetime(reservation?.effectiveStartAt ?? form.startAt, isAllDay ? 'd' : undefined, timeZone)
  const texts = {
    resourceName: writePlaces(reservation?.events[0], reservation?.resources ?? form.places),
    dateTime: `${withSmallDay(start, timeZone)} ${browseReservationUIService.getTimeZoneLabel(timeZone)}`.trim(),
  }
  const status = browseReservationUIService.getEventStatus(reservation?.events[0] ?? reservation ?? {})
  if (status !== ReservationEnums.EventStatus.PendingApproval) {
    notificationHelper.showSuccess(
      t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.BUILDING_SUCESSFULLY_RESERVED_AT',
        '{{resourceName}} is yours, {{dateTime}}.',
        texts,
      ),
    )
    return
  }
  const heading = t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_PENDING_APPROVAL', 'Waiting for approval')
  const message = t(
    'EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_SUCCESSFULL_PENDING_APPROVAL',
    'You have asked for {{resourceName}}, {{dateTime}}.',
    texts,
  )
  notificationHelper.showInfo(`<b>${heading}</b><br>${message}`)
}

/** In a sentence, "Today at 9:00" stands in the middle. */
function withSmallDay(text: string, timeZone: string): string {
  const day = [0, 1]
    .map((days) => datetime(Date.now() + days * 86_400_000, 'd', timeZone))
    .find((word) => text.startsWith(word))
  return day ? `${day.toLowerCase()}${text.slice(day.length)}` : text
}

/** Leads to the booking, once people have a page with theirs. */
function writePlaces(event: ReservationEvent | undefined, places: readonly { name: string }[]): string {
  const names = places.map(({ name }) => name).join(', ')
  const isLong = names.length > MAX_RESOURCE_NAME_LENGTH
  const shown = escapeHtml(isLong ? `${names.slice(0, MAX_RESOURCE_NAME_LENGTH)}... ` : names)
  const href = event && getRecordHref(recordStates.reservation(event.id))
  return href ? `<a href="${href}">${shown}</a>` : `<b>${shown}</b>`
}
