import { act, cleanup, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
// As a value too, so that no test waits for its code.
import './single-booking-drawer'

const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const tomorrow = toWallClock(Date.now()).add({ days: 1 }).set({ hour: 9, minute: 0, second: 0, millisecond: 0 })

afterEach(async () => {
  await act(async () => void reservationSidebarHelper.closeAllSidebars())
  cleanup()
})

test('books one place once, as long as before when it begins later', async () => {
  const { data } = await startInstance({ locations, places: [birch], as: jonas })
  await userPreferenceHelper.refreshPreferences()
  drawWithTexts(<DialogHost />)
  const { id, name, type } = birch
  act(() => {
    reservationSidebarHelper.openReservationSidebar({ id, name, type }, { startDate: tomorrow, duration: 90 })
  })
  const user = userEvent.setup()
  await screen.findByRole('heading', { name: 'Book a room or desk' })
  const [openTimes] = screen.getAllByRole('button', { name: 'Show times' })
  await user.click(openTimes!)
  await user.click(await screen.findByRole('option', { name: /^11:00.AM/ }))
  const book = screen.getByRole('button', { name: 'Book Birch' })
  await waitFor(() => expect(book).toHaveProperty('disabled', false))
  await user.dblClick(book)
  await waitFor(() => expect(data.bookings.all()).toHaveLength(1))
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  const times = data.bookings.all().flatMap(({ startAt, endAt }) => [startAt, endAt].map((at) => toWallClock(at)))
  expect(times.map(({ hour, minute }) => [hour, minute])).toEqual([
    [11, 0],
    [12, 30],
  ])
})
