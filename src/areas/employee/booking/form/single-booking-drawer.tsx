import { observer } from 'mobx-react-lite'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { OnePlaceFields } from '~/parts/reservations/form/one-place-fields'
import { BookingTimeDetails } from '~/parts/reservations/form/time/booking-time-details'
import type { BookingDrawerProps } from '../drawer-props'
import { BookingFooter } from './booking-footer'
import { MoreFields } from './more-fields'
import { nameTask } from './name-task'
import { useBooking } from './use-booking'

/** Books one place, for organisations that book no more at once, or changes such a booking. */
export default observer(function SingleBookingDrawer(props: BookingDrawerProps) {
  const { booking, save } = useBooking(props)
  const { form, time, dateRangeChange } = booking
  return (
    <>
      <ModalHeader>{nameTask(booking)}</ModalHeader>
      <ModalBody className={wideStack}>
        <OnePlaceFields booking={booking} />
        <MoreFields
          booking={booking}
          timeDetails={
            <BookingTimeDetails model={time} options={form.timeOptions} onChange={dateRangeChange} hasLastDay={false} />
          }
        />
      </ModalBody>
      <BookingFooter booking={booking} onSave={save} />
    </>
  )
})
