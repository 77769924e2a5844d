import { observer } from 'mobx-react-lite'
import { ConfirmFooter } from '~/kit/overlays/confirm-footer'
import type { BookingForm } from '~/parts/reservations/form/booking-form'
import { BookingHindrance } from '~/parts/reservations/form/booking-hindrance'
import { findObstacle, getConfirmLabel } from '~/parts/reservations/form/obstacles'

interface Props {
  booking: BookingForm
  onSave: () => void
}

/** The button, and why it is off. */
export const BookingFooter = observer(function BookingFooter({ booking, onSave }: Props) {
  const { form } = booking
  return (
    <ConfirmFooter
      reason={<BookingHindrance booking={booking} />}
      loading={form.isSaving}
      disabled={findObstacle(booking) !== undefined || form.hasCheckFailed}
      onClick={onSave}
    >
      {getConfirmLabel(booking)}
    </ConfirmFooter>
  )
})
