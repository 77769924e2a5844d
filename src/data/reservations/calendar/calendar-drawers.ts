import type { CalendarDateTime } from '@internationalized/date'
import { modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { timeZoneHelper, toWallClock } from '~/platform/time/time-zone-helper'
import { reservationSidebarHelper } from '../dialogs/reservation-sidebar-helper'
import { applyFilters, type CalendarColumn, type CalendarFilters, copyCalendarFilters } from './calendar-filters'
import { type CalendarEvent, wholeEvent } from './calendar-layout'
import { getEventPermission } from './calendar-rights'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Changes the copy that it is given, and answers with it when people apply it. */
    calendarFiltersModal: { resolve: { model: { filters: CalendarFilters } }; result: CalendarFilters }
  }
}

const { AttendanceType, CalendarSource, EventStatus, EventSyncStatus } = ReservationEnums

/** What calendars open. Of a booking that is cut at midnight, the whole one. */
export const calendarDrawers = {
  openEventSidebar(event: CalendarEvent) {
    const { canEdit, canCancel } = getEventPermission(event)
    return reservationSidebarHelper.openEventSidebar(wholeEvent(event), {
      ...rightsIn(event.calendarSource),
      ...(event.calendarSource !== CalendarSource.Manager && {
        hasOrganizerPermissions: true,
        actionButtons: {
          showCloseButton: true,
          showEditButtons: canEdit,
          showCheckinButtons: canEdit,
          showCheckpointButtons: false,
          showAttendeeConfirmation: false,
          showCancelButtons: canCancel,
          showAttendeeList: true,
        },
      }),
    })
  },

  /** To change it. Nothing while a calendar elsewhere is being told; what is over can only be looked at. */
  openEditEventSidebar(event: CalendarEvent) {
    const whole = wholeEvent(event)
    if (whole.syncStatus === EventSyncStatus.InProgress) return undefined
    if (whole.status === EventStatus.Completed) return calendarDrawers.openEventSidebar(event)
    return reservationSidebarHelper.openReservationSidebar(whole, rightsIn(event.calendarSource))
  },

  /** A new booking of a concierge, who has yet to choose the place. */
  createReservationConcierge: () =>
    reservationSidebarHelper.openReservationSidebar(null, rightsIn(CalendarSource.Concierge)),

  /** A new booking of this place, or for this person, perhaps from a chosen time on. */
  createReservationIn(
    { calendarSource }: Pick<CalendarFilters, 'calendarSource'>,
    { resource, id, name, email }: CalendarColumn,
    { startDate, isBuildingPass = false }: { startDate?: CalendarDateTime; isBuildingPass?: boolean } = {},
  ) {
    const item =
      calendarSource === CalendarSource.Manager
        ? { organizer: { id, name, email, attendanceType: AttendanceType.InPerson } }
        : (resource ?? { id, name })
    return reservationSidebarHelper.openReservationSidebar(item, {
      ...rightsIn(calendarSource),
      ...(isBuildingPass && { isBuildingPass }),
      ...(startDate && timesFrom(startDate)),
    })
  },

  /** People change a copy: what they don't apply leaves the calendar as it is. */
  async openFilterModal(filters: CalendarFilters): Promise<void> {
    const chosen = await modalService.ask({
      component: 'calendarFiltersModal',
      size: 'calendar-filters',
      windowClass: 'modal-mobile-side-drawer-bottom',
      resolve: { model: { filters: copyCalendarFilters(filters) } },
    })
    if (chosen) applyFilters(filters, chosen)
  },
}

/** Concierges needn't stand at a place to scan its code. */
const rightsIn = (source: CalendarFilters['calendarSource']) =>
  source === CalendarSource.Manager
    ? { allowOrganizerChange: false, skipQrCodeCheck: false, isManager: true }
    : { allowOrganizerChange: true, skipQrCodeCheck: true, isConcierge: true }

const usualLength = 30

/** By the device's clock, which the calendar shows, wherever the place is. What has begun begins now. */
function timesFrom(chosen: CalendarDateTime) {
  const now = toWallClock(Date.now()).set({ second: 0, millisecond: 0 })
  const startDate = chosen.compare(now) < 0 ? now : chosen
  return {
    startDate,
    endDate: startDate.add({ minutes: usualLength }),
    duration: usualLength,
    timeZone: timeZoneHelper.getCurrentTimeZone().value,
  }
}
