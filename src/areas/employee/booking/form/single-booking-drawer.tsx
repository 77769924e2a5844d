import { observer } from 'mobx-react-lite'
import { Switch } from '~/kit/fields/switch'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { ReservationRecurrencePattern } from '~/parts/recurrence/reservation-recurrence-pattern'
import { ReservationBuildingTypeahead } from '~/parts/reservations/buildings/reservation-building-typeahead'
import { ReservationDateRangePicker } from '~/parts/reservations/date-range/reservation-date-range-picker'
import { halfHourFromNow, wholeDays } from '~/parts/reservations/date-range/reservation-range'
import { PlacePicture } from '~/parts/reservations/place-picture'
import { ReservableResourcesAutocomplete } from '~/parts/reservations/search/reservable-resources-autocomplete'
import { ReservationCardWorkspaceStatus } from '~/parts/reservations/workspace-card/reservation-card-workspace-status'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { BookingDrawerProps } from '../drawer-props'
import { asPlace } from './begin-booking'
import type { BookingForm } from './booking-form'
import { BookingFooter } from './booking-footer'
import { MoreFields } from './more-fields'
import { nameTask } from './name-task'
import { PeopleFields } from './people-fields'
import { useBooking } from './use-booking'

const { Duration } = ReservationEnums

/** Books one place, for organisations that book no more at once, or changes such a booking. */
export default observer(function SingleBookingDrawer(props: BookingDrawerProps) {
  const { booking, save } = useBooking(props)
  const { form, isBuildingPass } = booking
  const [place] = form.places
  return (
    <>
      <ModalHeader
        picture={place && <PlacePicture place={place} size={56} />}
        subtitle={place && [place.floorName, place.networkName].filter(Boolean).join(', ')}
      >
        {place ? <bdi>{place.name}</bdi> : nameTask(booking)}
      </ModalHeader>
      <ModalBody className={wideStack}>
        {place && form.isAnswered && <ReservationCardWorkspaceStatus model={place} startAt={form.startAt} showReason />}
        {!booking.event && <PlaceField booking={booking} />}
        <TimeFields booking={booking} />
        <PeopleFields booking={booking} />
        <MoreFields booking={booking} timeDetails={isBuildingPass ? undefined : <Repetition booking={booking} />} />
      </ModalBody>
      <BookingFooter booking={booking} onSave={save} />
    </>
  )
})

const PlaceField = observer(function PlaceField({ booking }: { booking: BookingForm }) {
  const { form, options, isBuildingPass, onResourcesChange } = booking
  const [place] = form.places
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

const TimeFields = observer(function TimeFields({ booking }: { booking: BookingForm }) {
  const { form, time, isBuildingPass, dateRangeChange } = booking
  const { timeOptions } = form
  const switchAllDay = (isAllDay: boolean) => {
    const { startDate, endDate } = time
    change(
      time,
      isAllDay ? { ...wholeDays(startDate, endDate), isAllDay, duration: Duration.AllDay } : findHours(booking),
    )
    dateRangeChange('allday')
  }
  return (
    <>
      <ReservationDateRangePicker
        model={time}
        options={{ ...timeOptions, dateOnly: time.isAllDay, disableStartTime: timeOptions.disableStartDate }}
        onChange={({ startDate, endDate }) => {
          if (time.isAllDay) change(time, wholeDays(startDate, endDate))
          dateRangeChange()
        }}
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

/** On the same day, from the next step of the clock there, for as short as the place allows. */
function findHours({ form, time }: BookingForm) {
  const minutes = form.timeOptions.requiredDuration || 30
  return { ...halfHourFromNow(time.startDate, time.timeZone, minutes), isAllDay: false, duration: minutes }
}

const Repetition = observer(function Repetition({ booking }: { booking: BookingForm }) {
  const { event, form, time, dateRangeChange } = booking
  if (!form.timeOptions.allowRecurrence) return null
  return (
    <ReservationRecurrencePattern
      event={event}
      model={time.recurrence}
      startDate={time.startDate}
      timeZone={time.timeZone}
      options={form.timeOptions}
      onChange={(recurrence) => {
        change(time, { recurrence })
        dateRangeChange('recurrence')
      }}
    />
  )
})
