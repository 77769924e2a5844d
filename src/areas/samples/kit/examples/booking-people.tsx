/*
 * Shows the attendee field twice: once tied to two rooms and a capacity of three, once open to
 * colleagues and visitors. Each field is controlled, so a choice goes out through `onChange` into
 * state and comes back as `model`. Requests for a visitor's form end in a line of text instead of
 * opening one.
 */
import { useEffect, useState } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { AttendeeTypeahead } from '~/parts/reservations/attendees/attendee-typeahead'
import type { BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Booking', title: 'Who comes', Example: BookingPeople }

/**
 * Unlike the form for one place, the fields are drawn at once and don't wait for the
 * configuration. `void` keeps the promise from being returned to React, which expects a cleanup
 * function or nothing from an effect.
 */
function BookingPeople() {
  // The employee app's frame reads what people can book; this page has another.
  useEffect(() => void browseReservationUIService.refreshReservationConfiguration(), [])
  const [attendees, setAttendees] = useState<BookingAttendee[]>([])
  // Kept apart from `attendees`, so people picked in one field don't turn up in the other.
  const [guests, setGuests] = useState<BookingAttendee[]>([])
  const [asked, setAsked] = useState('')
  return (
    <div className={fields}>
      <State name="Two rooms with three seats" wide>
        <AttendeeTypeahead
          label="Who is coming"
          model={attendees}
          onChange={setAttendees}
          availableCapacity={3}
          options={{
            resources: [
              { id: 'birch', name: 'Birch', type: 'Room' },
              { id: 'alder', name: 'Alder', type: 'Room' },
            ],
          }}
        />
      </State>
      <State name="Colleagues and visitors, where they may mix" wide>
        <AttendeeTypeahead
          label="Who is coming"
          model={guests}
          onChange={setGuests}
          onAddNewVisitor={({ email }) => setAsked(`The form for a new visitor opens: ${email}`)}
          onAddKnownVisitor={({ fullName }) => setAsked(`The form for ${fullName} opens`)}
        />
        {asked}
      </State>
    </div>
  )
}
