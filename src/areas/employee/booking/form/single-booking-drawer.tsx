import { type CalendarDateTime, minDate as earlierOf } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import { Switch } from '~/kit/fields/switch'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { ReservationBuildingTypeahead } from '~/parts/reservations/buildings/reservation-building-typeahead'
import { ReservationDateRangePicker } from '~/parts/reservations/date-range/reservation-date-range-picker'
import { halfHourFromNow, roundDown } from '~/parts/reservations/date-range/reservation-range'
import { ReservableResourcesAutocomplete } from '~/parts/reservations/search/reservable-resources-autocomplete'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import type { BookingDrawerProps } from '../drawer-props'
import { ReservationSidebarResourceListCard } from '~/parts/reservations/form/reservation-sidebar-resource-list-card'
import type { BookingTimeOptions } from '~/parts/reservations/form/time/booking-time'
import { BookingTimeDetails } from '~/parts/reservations/form/time/booking-time-details'
import { timeChoices } from '~/parts/reservations/form/time/time-choices'
import { useBookingTime, useFittingTime } from '~/parts/reservations/form/time/use-booking-time'
import { asPlace } from '~/parts/reservations/form/begin-booking'
import type { BookingForm } from '~/parts/reservations/form/booking-form'
import { BookingFooter } from './booking-footer'
import { MoreFields } from './more-fields'
import { nameTask } from './name-task'
import { PeopleFields } from '~/parts/reservations/form/people-fields'
import { useBooking } from './use-booking'

/** Books one place, for organisations that book no more at once, or changes such a booking. */
export default observer(function SingleBookingDrawer(props: BookingDrawerProps) {
  const { booking, save } = useBooking(props)
  const { form, time, dateRangeChange } = booking
  return (
    <>
      <ModalHeader>{nameTask(booking)}</ModalHeader>
      <ModalBody className={wideStack}>
        <ChosenPlace booking={booking} />
        {!booking.event && <PlaceField booking={booking} />}
        <TimeFields booking={booking} />
        <PeopleFields booking={booking} />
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

const ChosenPlace = observer(function ChosenPlace({ booking: { form, options } }: { booking: BookingForm }) {
  const [place] = form.shownPlaces
  if (!place) return null
  return (
    <ul aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACES', 'Places')}>
      <ReservationSidebarResourceListCard
        model={place}
        readOnly
        isChecking={!form.isAnswered && !form.hasCheckFailed}
        showReason
        ignoreInPersonQRCodeRestricton={options.skipQrCodeCheck}
        startAt={form.startAt}
      />
    </ul>
  )
})

const PlaceField = observer(function PlaceField({ booking }: { booking: BookingForm }) {
  const { form, options, isBuildingPass, onResourcesChange } = booking
  const [place] = form.shownPlaces
  if (!isBuildingPass) {
    return (
      <ReservableResourcesAutocomplete
        options={{
          isConcierge: options.isConcierge,
          placeholder: place
            ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.ANOTHER_PLACE', 'Another room or desk')
            : t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHICH_PLACE', 'Which room or desk?'),
        }}
        onWorkspaceSelect={(chosen) => onResourcesChange([chosen])}
      />
    )
  }
  return (
    <ReservationBuildingTypeahead
      label={t('COMMON.LABELS.BUILDING', 'Building')}
      model={place ? { id: place.id, name: place.name } : null}
      options={{ getReservableBuildings: true }}
      onChange={(building) =>
        onResourcesChange(
          building && 'resource' in building
            ? [asPlace({ id: building.id, name: building.name, type: building.type })]
            : [],
        )
      }
    />
  )
})

const { Duration } = ReservationEnums

const TimeFields = observer(function TimeFields({ booking }: { booking: BookingForm }) {
  const { form, isBuildingPass, dateRangeChange } = booking
  const { timeOptions } = form
  const input = { model: booking.time, options: timeOptions, onChange: dateRangeChange }
  const { time, choose } = useBookingTime(input)
  useFittingTime(input, time)

  const switchAllDay = (isAllDay: boolean) => {
    // On the same day, from the next step of the clock there, for as short as the place allows.
    const minutes = timeOptions.requiredDuration || 30
    const hours = { ...halfHourFromNow(time.startDate, time.timeZone, minutes), isAllDay, duration: minutes }
    choose(isAllDay ? timeChoices.last(time, Duration.AllDay, timeOptions) : { ...time, ...hours }, 'allday')
  }
  return (
    <>
      <ReservationDateRangePicker
        // It writes into what it gets, and the rest of the time has to follow.
        model={{ ...time }}
        options={{
          ...timeOptions,
          ...keepPassedStart(time.startDate, timeOptions),
          dateOnly: time.isAllDay,
          disableStartTime: timeOptions.disableStartDate,
        }}
        onChange={({ startDate, endDate }) =>
          choose(timeChoices.endAt(timeChoices.startAt(time, startDate, timeOptions), endDate, timeOptions))
        }
      />
      {!isBuildingPass && (timeOptions.allowAllDay || time.isAllDay) && (
        <Switch
          label={t('COMMON.LABELS.ALL_DAY', 'All day')}
          checked={time.isAllDay}
          disabled={timeOptions.disableStartDate}
          onChange={switchAllDay}
        />
      )}
    </>
  )
})

/** A start that has passed since it was chosen stays, marked as one that nobody can have. */
function keepPassedStart(startDate: CalendarDateTime, { minDate, unavailableTimes = [] }: BookingTimeOptions) {
  if (!minDate || startDate.compare(minDate) >= 0) return {}
  const passed = { startTime: startDate, endTime: roundDown(minDate, 30) }
  return { minDate: earlierOf(startDate, minDate), unavailableTimes: [passed, ...unavailableTimes] }
}
