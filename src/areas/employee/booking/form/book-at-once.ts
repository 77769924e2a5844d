import type { BookingOptions, BookingSubject } from '~/data/reservations/dialogs/drawer-options'
import { createBookingForm } from '~/parts/reservations/form/booking-form'
import { saveBooking } from '~/parts/reservations/form/save-booking'
import { watchPlaces } from '~/parts/reservations/form/watch-places'

/** Books a place as its form would open, without the form. False when something stands against it. */
export async function bookAtOnce(place: BookingSubject, options: BookingOptions): Promise<boolean> {
  const booking = createBookingForm(place, options)
  const letGo = watchPlaces(booking)
  try {
    return await saveBooking(booking)
  } finally {
    letGo()
  }
}
