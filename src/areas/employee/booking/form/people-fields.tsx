import { observer } from 'mobx-react-lite'
import { change } from '~/platform/records'
import { BookingPeopleField } from '../people/booking-people-field'
import type { BookingForm } from './booking-form'

export const PeopleFields = observer(function PeopleFields({ booking }: { booking: BookingForm }) {
  const { form, time, options, isBuildingPass, onAttendeesChanged } = booking
  return (
    <BookingPeopleField
      attendees={form.attendees}
      onChange={onAttendeesChanged}
      places={form.places}
      availableCapacity={form.availableCapacity}
      isRecurrence={time.recurrence !== null}
      isBuildingPass={isBuildingPass}
      isConcierge={options.isConcierge === true}
      visitPurpose={form.purpose}
      onPurposeChange={(purpose) => change(form, { purpose })}
    />
  )
})
