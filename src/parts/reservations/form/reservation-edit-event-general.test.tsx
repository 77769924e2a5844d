/*
 * Drives the form that books or changes one place the way a person would, and judges it by the
 * reports it hands to `onChange` and by the line that says the place can't be had. Both tests go
 * the same way: start an instance with one room and its bookings, refresh the preferences, draw
 * the form, act, then wait for the newest report. Waiting matters because validity depends on an
 * answer that arrives later. The first test begins a new booking, the second opens an existing
 * one.
 */
import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { fromNow, onDay } from '~instance/core/times'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { eventClient } from '~/data/reservations/bookings/event-client'
import type { ReservationRequest } from '~/data/reservations/bookings/reservation-request'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, zainab } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { ReservationEditEventGeneral } from './reservation-edit-event-general'

const birch = place({ name: 'Birch', locationId: harbourHouse.id })

test('a taken room stays taken when the organizer changes, and is free once nobody else has it', async () => {
  // Reaches five hours ahead, so that it covers the time a new form begins with.
  const inTheWay = booking({ resourceIds: [birch.id], attendeeIds: [jonas.id], endAt: fromNow({ minutes: 300 }) })
  const { data } = await startInstance({
    locations,
    places: [birch],
    bookings: [inTheWay],
    people: [jonas, zainab],
    as: maya,
  })
  await userPreferenceHelper.refreshPreferences()
  pretendDesk()
  // Collects from both drawings of the form, so `at(-1)` is the newest report and the whole list
  // shows what was ever claimed.
  const reports: { value: ReservationRequest; valid: boolean }[] = []
  const model = { id: birch.id, name: birch.name, type: birch.type }
  const { unmount } = drawWithTexts(
    <ReservationEditEventGeneral model={model} onChange={(report) => reports.push(report)} />,
  )
  await screen.findByText('Birch can’t be booked then.')

  const user = userEvent.setup()
  const organizer = screen.getByRole('combobox', { name: 'Organizer' })
  // Typing adds to what is in the field, so the first organizer's name has to go before the
  // search.
  await user.clear(organizer)
  await user.type(organizer, 'Zainab')
  await user.click(await screen.findByRole('option', { name: /Zainab/ }))
  await waitFor(() => expect(reports.at(-1)?.value.organizer?.id).toBe(zainab.id))
  // Whoever came alone comes no more.
  expect(reports.at(-1)?.value.attendees).toMatchObject([{ userId: zainab.id }])
  await screen.findByText('Birch can’t be booked then.')
  // Looks at the reports in between too: while the answer about the new organizer is out, the form
  // mustn't call itself valid.
  expect(reports.filter(({ valid }) => valid)).toEqual([])
  unmount()

  // The list of reports isn't emptied, but none so far was valid, so a valid one below can come
  // only from the second form.
  data.bookings.remove(inTheWay.id)
  drawWithTexts(<ReservationEditEventGeneral model={model} onChange={(report) => reports.push(report)} />)
  await waitFor(() => expect(reports.at(-1)).toMatchObject({ valid: true, value: { resources: [{ id: birch.id }] } }))
})

test('a booking isn’t in its own way, and can’t grow into the next one', async () => {
  // Two hours lie between them, 10:00 to 12:00, so `mine` is fine as it stands and collides only
  // once it grows past noon.
  const [mine, next] = [
    booking({
      title: 'Glazes',
      resourceIds: [birch.id],
      attendeeIds: [jonas.id],
      startAt: onDay(1, '09:00'),
      endAt: onDay(1, '10:00'),
    }),
    booking({
      resourceIds: [birch.id],
      attendeeIds: [zainab.id],
      startAt: onDay(1, '12:00'),
      endAt: onDay(1, '13:00'),
    }),
  ]
  await startInstance({ locations, places: [birch], bookings: [mine, next], people: [jonas, zainab], as: maya })
  await userPreferenceHelper.refreshPreferences()
  pretendDesk()
  const reports: { value: ReservationRequest; valid: boolean }[] = []
  const event = await eventClient.getEvent(mine.id)
  drawWithTexts(<ReservationEditEventGeneral model={event} onChange={(report) => reports.push(report)} />)
  // Valid although Birch is booked from 09:00 to 10:00: that booking is the one being changed.
  await waitFor(() => expect(reports.at(-1)).toMatchObject({ valid: true, value: { title: 'Glazes' } }))

  const user = userEvent.setup()
  await user.type(screen.getByRole('textbox', { name: 'Name' }), ' of autumn')
  await waitFor(() => expect(reports.at(-1)).toMatchObject({ valid: true, value: { title: 'Glazes of autumn' } }))
  // A whole day takes in 12:00 to 13:00, which belongs to `next`.
  await user.click(screen.getByRole('switch', { name: 'All day' }))
  await screen.findByText('Birch can’t be booked then.')
  expect(reports.at(-1)?.valid).toBe(false)
})
