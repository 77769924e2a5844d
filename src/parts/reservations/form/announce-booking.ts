import { getRecordHref, recordStates } from '~/data/links/record-links'
import type { Reservation, ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { writeMoment, writeNearDay } from '~/data/reservations/times/time-labels'
import { writeDayList } from '~/parts/reservations/workspace-card/booking-obstacles'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { arrayToLabel, listFacts } from '~/platform/texts/phrases'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { notificationHelper } from '~/platform/toasts'
import type { BookingForm } from './booking-form'

const { EventStatus } = ReservationEnums

type Booked = Pick<BookingForm, 'form' | 'time'>

/** How much text the toast has room for. */
const MAX_RESOURCE_NAME_LENGTH = 60

/** Says what is booked, and when, by the clocks by which it was chosen. */
export function notifySuccessfullReservation(reservation: Reservation | null, booked: Booked): void {
  const events = reservation?.events ?? []
  if (notifyRefusal(events, booked)) return
  const texts = {
    resourceName: writePlaces(events[0], reservation?.resources ?? booked.form.places),
    dateTime: writeStart(reservation?.effectiveStartAt, booked),
  }
  const status = browseReservationUIService.getEventStatus(events[0] ?? reservation ?? {})
  if (status !== EventStatus.PendingApproval) {
    notificationHelper.showSuccess(
      t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.BUILDING_SUCESSFULLY_RESERVED_AT',
        'Booked for {{dateTime}}: {{resourceName}}',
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

/** Of a series, the answer to a change has one time or all of them. */
export function notifyChange(changed: Reservation | ReservationEvent | null, booked: Booked): void {
  const events = changed && 'events' in changed ? changed.events : changed ? [changed] : []
  if (notifyRefusal(events, booked)) return
  notificationHelper.showSuccess(t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHANGES_SAVED', 'Your reservation is changed.'))
}

/** A place can say no once it is booked. The reservation stays, and is where people find another one. */
function notifyRefusal(events: readonly ReservationEvent[], booked: Booked): boolean {
  const refused = events.filter(({ status }) => status === EventStatus.Conflict)
  const [first] = refused
  if (!first) return false
  const isSeries = events.length > 1
  const time = isSeries
    ? writeDayList(refused.map(({ startAt }) => datetime(startAt, 'd', booked.time.timeZone)))
    : writeStart(first.startAt, booked)
  const href = getRecordHref(recordStates.reservation(first.id))
  const lines = [
    `<b>${escapeHtml(writeRefusal(first))}</b>`,
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOT_BOOKED_FOR', 'You don’t have it for {{time}}.', { time }),
    refused.length < events.length && t('EMPLOYEEAPP.RESERVATIONS.LABELS.REST_IS_BOOKED', 'All other days are booked.'),
    href && `<a href="${href}">${t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.SEE_RESERVATION', 'See your reservation')}</a>`,
  ]
  // It stays: whoever misses it stands before a closed door.
  notificationHelper.showWarning(lines.filter(Boolean).join('<br>'), 0)
  return true
}

function writeRefusal({ reservableResults, resources, resource }: ReservationEvent): string {
  const refusals = reservableResults.filter(({ unavailableReason }) => unavailableReason)
  const names = refusals.flatMap(
    ({ resourceId }) => resources.find(({ id }) => id === resourceId)?.resource?.name ?? [],
  )
  const place = arrayToLabel(names) || resource?.name || ''
  return refusals.some(({ unavailableReason }) => unavailableReason === 'ProviderResourceDecline')
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACE_SAID_NO', '{{place}} said no', { place })
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACE_IS_TAKEN', '{{place}} is taken', { place })
}

/** As it stands within a sentence: "today at 9:00". */
function writeStart(startAt: string | undefined, { form, time: { timeZone, isAllDay } }: Booked): string {
  const start = startAt ?? form.startAt
  const text = isAllDay
    ? (writeNearDay(start, timeZone) ?? datetime(start, 'd', timeZone))
    : writeMoment(start, timeZone)
  return `${text} ${browseReservationUIService.getTimeZoneLabel(timeZone)}`.trim()
}

/** Leads to the booking, once people have a page with theirs. */
function writePlaces(event: ReservationEvent | undefined, places: readonly { name: string }[]): string {
  const names = listFacts(places.map(({ name }) => name))
  const isLong = names.length > MAX_RESOURCE_NAME_LENGTH
  const shown = escapeHtml(isLong ? `${names.slice(0, MAX_RESOURCE_NAME_LENGTH)}... ` : names)
  const href = event && getRecordHref(recordStates.reservation(event.id))
  return href ? `<a href="${href}">${shown}</a>` : `<b>${shown}</b>`
}
