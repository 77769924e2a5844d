import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { ReservationRequest } from '~/data/reservations/bookings/reservation-request'
import type { BookingSubject } from '~/data/reservations/dialogs/drawer-options'
import { Input } from '~/kit/fields/input'
import { wideStack } from '~/kit/styles/arranging.css'
import { softOnGrey } from '~/kit/styles/text.css'
import { TimeZoneField } from '~/parts/reservations/date-range/time-zone-field'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { type BookingForm, createBookingForm } from './booking-form'
import { BookingHindrance } from './booking-hindrance'
import { writeDefaultName } from './booking-values'
import { findObstacle } from './obstacles'
import { OnePlaceFields } from './one-place-fields'
import { writeForm } from './save-booking'
import { timeChoices } from './time/time-choices'
import { useBookingTime } from './time/use-booking-time'
import { watchPlaces } from './watch-places'

interface Report {
  value: ReservationRequest
  /** Whether it can be saved: the place is free then, and has room for all. */
  valid: boolean
}

interface Props {
  /** A booking that changes, or what a new one begins with. One with another id begins anew. */
  model: ReservationEvent | BookingSubject | null
  /** Called once for what it begins with, and after each change. Saving is up to the caller. */
  onChange: (report: Report) => void
}

/** Books one place for somebody, or changes such a booking, for those who look after places. */
export const ReservationEditEventGeneral = observer(function ReservationEditEventGeneral({ model, onChange }: Props) {
  const [opened, setOpened] = useState(() => open(model))
  if (opened.id !== idOf(model)) setOpened(open(model))
  const { booking } = opened
  useEffect(() => watchPlaces(booking), [booking])

  const report = useEffectEvent((text: string) => onChange(JSON.parse(text) as Report))
  useEffect(
    () =>
      reaction(
        () => JSON.stringify(writeReport(booking)),
        (text) => report(text),
        { fireImmediately: true },
      ),
    [booking],
  )
  return (
    <div className={wideStack}>
      <OnePlaceFields booking={booking} />
      <ZoneField booking={booking} />
      <NameField booking={booking} />
      <p role="status" className={softOnGrey}>
        <BookingHindrance booking={booking} />
      </p>
    </div>
  )
})

const idOf = (model: Props['model']) => (model && 'id' in model ? model.id : undefined)

const open = (model: Props['model']) => ({
  id: idOf(model),
  booking: createBookingForm(model, {
    allowOrganizerChange: true,
    grantAdminsOrganizerPermission: true,
    skipQrCodeCheck: true,
  }),
})

/** Until the server has answered about the newest choice, nobody knows whether it can be had. */
const writeReport = (booking: BookingForm): Report => ({
  value: writeForm(booking),
  valid: booking.form.isAnswered && !booking.form.hasCheckFailed && findObstacle(booking) === undefined,
})

const ZoneField = observer(function ZoneField({ booking }: { booking: BookingForm }) {
  const { timeOptions } = booking.form
  const { time, choose } = useBookingTime({
    model: booking.time,
    options: timeOptions,
    onChange: booking.dateRangeChange,
  })
  return (
    <TimeZoneField
      value={time.timeZone}
      disabled={timeOptions.disableStartDate}
      onChange={(zone) => choose(timeChoices.moveToZone(time, zone, timeOptions), 'timezone')}
    />
  )
})

const NameField = observer(function NameField({ booking: { form, isBuildingPass } }: { booking: BookingForm }) {
  return (
    <Input
      label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NAME', 'Name')}
      placeholder={writeDefaultName(form.organizer, isBuildingPass)}
      value={form.title}
      maxLength={255}
      onChange={({ target }) => change(form, { title: target.value })}
    />
  )
})
