import { eventClient } from '~/data/reservations/bookings/event-client'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import { nameEvent } from '~/data/reservations/calendar/calendar-labels'
import type { CalendarEvent } from '~/data/reservations/calendar/calendar-layout'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isNotFound } from '~/platform/requests/request-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

const { CalendarSource, EventStatus } = ReservationEnums

/** Opens the drawer of a booking. Others may have cancelled it since it was read: then there is nothing to look at. */
export async function openCalendarEvent(event: CalendarEvent, onGone?: () => void): Promise<void> {
  const drawer = eaReservationCalendarHelper.openEventSidebar(event)
  const read =
    event.calendarSource === CalendarSource.Manager ? eventClient.getManagerEvent : eventClient.getConciergeEvent
  const isGone = await read(event.id).then(
    (latest) => latest === null || latest.status === EventStatus.Cancelled,
    isNotFound,
  )
  if (!isGone) return
  void drawer.dismiss()
  notificationHelper.showError(
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.EVENT_GONE', '<b>{{title}}</b> has been canceled.', {
      title: escapeHtml(nameEvent(event)),
    }),
  )
  onGone?.()
}
