import { useEffect, useState } from 'react'
import type { EventDrawerOptions } from '~/data/reservations/drawer-options'
import type { ReservationEvent } from '~/data/reservations/reservation'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { router, routerService } from '~/platform/router/router'
import type { StateName } from '~/platform/router/states'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface Page {
  /** It needs the quiet parameters `eventid` and `checkpointid`. */
  state: StateName
  readEvent: (eventId: string) => PromiseLike<ReservationEvent | null>
  options?: EventDrawerOptions
}

/**
 * Opens bookings in their drawer, and keeps the open one in the page's address: such a link opens it again, also while the
 * page is on show.
 */
export function useBookingLink(page: Page): { openEventSidebar: (event: ReservationEvent) => void } {
  const [link] = useState(() => createBookingLink(page))
  useEffect(() => {
    void link.follow()
    const stop = router.transitionService.onSuccess({ to: page.state }, () => void link.follow())
    return () => void stop()
  }, [link, page.state])
  return link
}

function createBookingLink({ state, readEvent, options }: Page) {
  /** The one that is open, or on its way. */
  let current: string | undefined

  function openEventSidebar(event: ReservationEvent): void {
    current = event.id
    const { eventid, checkpointid } = router.globals.params
    if (eventid !== event.id || checkpointid) void write(event.id)
    const end = () => forget(event.id)
    reservationSidebarHelper.openEventSidebar(event, options).result.then(end, end)
  }

  async function follow(): Promise<void> {
    const eventId = routerService.getParameter('eventid')
    const checkpointId = routerService.getParameter('checkpointid')
    if (!eventId || eventId === current) return
    current = eventId
    const event = await Promise.resolve(readEvent(eventId)).catch(() => null)
    // They have gone on meanwhile.
    if (current !== eventId || !isOnShow(eventId)) return
    if (!event) {
      notificationHelper.showWarning(
        t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_NOT_FOUND', 'Unable to find the reservation.'),
      )
      forget(eventId)
      return
    }
    openEventSidebar(event)
    openCheckpointModal(event, checkpointId)
  }

  function forget(eventId: string): void {
    if (current === eventId) current = undefined
    // Whoever is on their way to another page mustn't be called back.
    const isLeaving = router.globals.transition?.success === undefined && router.globals.transition !== null
    if (isOnShow(eventId) && !isLeaving) void write(null)
  }

  const isOnShow = (eventId: string) =>
    router.globals.current.name === state && routerService.getParameter('eventid') === eventId
  const write = (eventid: string | null) => routerService.changeParameters({ eventid, checkpointid: null }, 'replace')

  return { openEventSidebar, follow }
}

/** Shows what somebody has answered, above their booking. */
function openCheckpointModal({ id, completedCheckpoints, checkpoints }: ReservationEvent, checkpointId: string): void {
  const checkpoint = [...completedCheckpoints, ...checkpoints].find((one) => String(one.id) === checkpointId)
  if (checkpoint) browseReservationUIService.openCheckpointPreviewModal(checkpoint, id).catch(() => {})
}
