/*
 * Opens the dialog that asks how much of a series a change is for, and writes its answer on the
 * page. Two buttons share `ask` and differ only in the options they hand to the dialog. The list
 * of attendees at the end is static.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ReservationEventAttendees } from '~/parts/reservations/confirmations/reservation-event-attendees'
import type { ScopeOptions } from '~/parts/reservations/confirmations/scope-choices'
import { modalService } from '~/platform/dialogs'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Booking', title: 'Questions about bookings', Example: BookingQuestions }

const attendees = ['Maya Okafor', 'Jonas Lindqvist', 'Hannah Vogt'].map((name) => ({ name }))

function BookingQuestions() {
  const [answer, setAnswer] = useState('')
  // Waits until the dialog is settled before it touches the state, so the former answer stays
  // visible while the question is open.
  const ask = async (options: ScopeOptions) => {
    const scope = await modalService.ask({
      component: 'reservationEditRecurringEventConfirmation',
      size: 'sm',
      resolve: { options },
    })
    // A null or undefined result counts as no choice and becomes a sentence. The text is drawn
    // beside the first button, also when the second one asked.
    setAnswer(scope ?? 'Nothing is changed')
  }
  return (
    <StateGrid>
      <State name="How much of a series a change is for">
        <Button category="blind" onClick={() => void ask({})}>
          Change the series
        </Button>
        {answer}
      </State>
      <State name="The start moves to another day">
        <Button category="blind" onClick={() => void ask({ hideAllEvents: true })}>
          Change the day
        </Button>
      </State>
      <State name="Who comes to a booking">
        <ReservationEventAttendees attendees={attendees} />
      </State>
    </StateGrid>
  )
}
