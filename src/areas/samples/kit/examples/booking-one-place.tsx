import { useState } from 'react'
import { ReservationEditEventGeneral } from '~/parts/reservations/form/reservation-edit-event-general'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Booking', title: 'One place for somebody', Example: BookingOnePlace }

function BookingOnePlace() {
  const [isValid, setIsValid] = useState(false)
  return (
    <div className={fields}>
      <State wide name={isValid ? 'Can be saved' : 'Can’t be saved yet'}>
        <ReservationEditEventGeneral model={null} onChange={({ valid }) => setIsValid(valid)} />
      </State>
    </div>
  )
}
