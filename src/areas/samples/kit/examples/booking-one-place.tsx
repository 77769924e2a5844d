/*
 * Mounts the form for a single reservation once the booking configuration is loaded, and names its
 * frame after whether the form's input can be saved. The form reports through `onChange`; of that
 * report only `valid` is kept.
 */
import { useState } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ReservationEditEventGeneral } from '~/parts/reservations/form/reservation-edit-event-general'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Booking', title: 'One place for somebody', Example: BookingOnePlace }

function BookingOnePlace() {
  const [isValid, setIsValid] = useState(false)
  // The employee app's frame reads how long people usually book; this page has another.
  const { result: configuration } = useLoaded(browseReservationUIService.refreshReservationConfiguration)
  // Stays below both hooks, so that they run in the same order on each render, with or without a
  // configuration.
  if (!configuration) return null
  return (
    <div className={fields}>
      <State wide name={isValid ? 'Can be saved' : 'Can’t be saved yet'}>
        <ReservationEditEventGeneral model={null} onChange={({ valid }) => setIsValid(valid)} />
      </State>
    </div>
  )
}
