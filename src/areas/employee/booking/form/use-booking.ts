import { useEffect, useState } from 'react'
import { askToLeave } from '~/platform/router/unsaved-changes'
import type { BookingDrawerProps } from '../drawer-props'
import { createBookingForm } from '~/parts/reservations/form/booking-form'
import { saveBooking } from '~/parts/reservations/form/save-booking'
import { watchPlaces } from '~/parts/reservations/form/watch-places'

/** The booking of a drawer, for as long as it is open. Call it in an observer: the drawer asks before changes are lost. */
export function useBooking({ item, options, dismiss, guard }: BookingDrawerProps) {
  const [booking] = useState(() => createBookingForm(item, options))
  useEffect(() => watchPlaces(booking), [booking])

  const { isDirty } = booking.form
  useEffect(() => guard(isDirty ? askToLeave : undefined), [guard, isDirty])

  const save = async () => {
    if (!(await saveBooking(booking))) return
    guard(undefined)
    // What lies below led to a new booking. It still shows one that was changed.
    void dismiss(booking.event ? 'cancel' : 'closeAll')
  }
  return { booking, save: () => void save() }
}
