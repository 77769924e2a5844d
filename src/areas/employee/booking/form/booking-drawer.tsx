import { observer } from 'mobx-react-lite'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { stack, wideStack } from '~/kit/styles/arranging.css'
import type { BookingDrawerProps } from '../drawer-props'
import { ReservationSidebarResourceList } from '../finders/reservation-sidebar-resource-list'
import { BookingTimeDetails } from '~/parts/reservations/form/time/booking-time-details'
import { ReservationDatePicker } from '~/parts/reservations/form/time/reservation-date-picker'
import type { BookingForm } from '~/parts/reservations/form/booking-form'
import { BookingFooter } from './booking-footer'
import { MoreFields } from './more-fields'
import { nameTask } from './name-task'
import { PeopleFields } from '~/parts/reservations/form/people-fields'
import { PlaceSuggestions, TimeSuggestions } from './suggestion-chips'
import { useBooking } from './use-booking'

/** Books one place or several, or changes such a booking. */
export default observer(function BookingDrawer(props: BookingDrawerProps) {
  const { booking, save } = useBooking(props)
  return (
    <>
      <ModalHeader>{nameTask(booking)}</ModalHeader>
      <ModalBody className={wideStack}>
        <Places booking={booking} />
        <ReservationDatePicker
          model={booking.time}
          options={booking.form.timeOptions}
          onChange={booking.dateRangeChange}
        />
        <TimeSuggestions booking={booking} />
        <PeopleFields booking={booking} />
        <MoreFields
          booking={booking}
          timeDetails={
            <BookingTimeDetails
              model={booking.time}
              options={booking.form.timeOptions}
              onChange={booking.dateRangeChange}
            />
          }
        />
      </ModalBody>
      <BookingFooter booking={booking} onSave={save} />
    </>
  )
})

/** More wouldn’t fit into one booking. */
const mostPlaces = 10

const Places = observer(function Places({ booking }: { booking: BookingForm }) {
  const { event, form, time, options, isBuildingPass, onResourcesChange } = booking
  return (
    <div className={stack}>
      <ReservationSidebarResourceList
        resources={form.shownPlaces}
        options={{
          maxAllowedResources: isBuildingPass || form.zone ? 1 : mostPlaces,
          isBuildingPass,
          isChecking: !form.isAnswered && !form.hasCheckFailed,
          readOnly: Boolean(options.disableResourceChanges) || form.timeOptions.disableStartDate === true,
          startDate: time.startDate,
          endDate: time.endDate,
          timeZone: time.timeZone,
          isAllDay: time.isAllDay,
          isOfficeHour: time.isOfficeHour,
          recurrence: time.recurrence,
          ignoreInPersonQRCodeRestricton: options.skipQrCodeCheck === true,
          defaultBuildingId: options.defaultBuildingId,
          isConcierge: options.isConcierge,
          isManager: options.isManager,
          excludeEventId: event?.id,
          excludeReservationId: event?.reservationId,
          preventRemoveAllProviderResources: event !== null && form.places.some(isFromOutside),
        }}
        onChange={onResourcesChange}
      />
      <PlaceSuggestions booking={booking} />
    </div>
  )
})

const isFromOutside = ({ provider }: { provider?: { type?: string } }) => provider !== undefined
