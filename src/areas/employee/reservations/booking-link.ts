import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { EventDrawerOptions } from '~/data/reservations/dialogs/drawer-options'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { useRecordLink } from '~/parts/screens/use-record-link'
import type { DialogInstance } from '~/platform/dialogs'
import type { StateName } from '~/platform/router/states'

interface Page<Event extends ReservationEvent> {
  /** It needs the quiet parameters `eventid` and `checkpointid`. */
  state: StateName
  readEvent: (eventId: string) => PromiseLike<Event | null>
  /** The usual drawer, unless given. */
  openEvent?: (event: Event) => Pick<DialogInstance<unknown>, 'result'>
  options?: EventDrawerOptions
}

/** Opens bookings in their drawer, also the one in the page's address. */
export function useBookingLink<Event extends ReservationEvent = ReservationEvent>({
  state,
  readEvent,
  options,
  openEvent = (event) => reservationSidebarHelper.openEventSidebar(event, options),
}: Page<Event>) {
  const { open } = useRecordLink<Event>({
    state,
    part: 'checkpointid',
    read: readEvent,
    open(event, checkpointId) {
      const drawer = openEvent(event)
      if (checkpointId) openCheckpointModal(event, checkpointId)
      return drawer
    },
  })
  return { openEventSidebar: open }
}

/** Shows what somebody has answered, above their booking. */
function openCheckpointModal({ id, completedCheckpoints, checkpoints }: ReservationEvent, checkpointId: string): void {
  const checkpoint = [...completedCheckpoints, ...checkpoints].find((one) => String(one.id) === checkpointId)
  if (checkpoint) browseReservationUIService.openCheckpointPreviewModal(checkpoint, id).catch(() => {})
}
