import { useCurrentStateAndParams } from '@uirouter/react'
import { GuestsReservationsError } from './guests-reservations-error'

/** Where guests are led when they can't go on. */
export default function GuestsStatuses() {
  const { code } = useCurrentStateAndParams().params
  return <GuestsReservationsError key={code} errorCode={code} />
}
