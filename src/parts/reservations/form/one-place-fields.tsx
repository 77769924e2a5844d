import { type CalendarDateTime, minDate as earlierOf } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import { Switch } from '~/kit/fields/switch'
import { ReservationBuildingTypeahead } from '~/parts/reservations/buildings/reservation-building-typeahead'
import { ReservationDateRangePicker } from '~/parts/reservations/date-range/reservation-date-range-picker'
import { halfHourFromNow, roundDown } from '~/parts/reservations/date-range/reservation-range'
import { ReservableResourcesAutocomplete } from '~/parts/reservations/search/reservable-resources-autocomplete'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { asPlace } from './begin-booking'
import type { BookingForm } from './booking-form'
import { PeopleFields } from './people-fields'
import { ReservationSidebarResourceListCard } from './reservation-sidebar-resource-list-card'
import type { BookingTimeOptions } from './time/booking-time'
import { timeChoices } from './time/time-choices'
import { useBookingTime, useFittingTime } from './time/use-booking-time'

/** Which one place somebody books, from when until when, and who comes. */
export const OnePlaceFields = observer(function OnePlaceFields({ booking }: { booking: BookingForm }) {
  return (
    <>
      <ChosenPlace booking={booking} />
      {!booking.event && <PlaceField booking={booking} />}
      <TimeFields booking={booking} />
      <PeopleFields booking={booking} />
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
