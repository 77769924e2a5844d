import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { location } from '~instance/locations/location'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { writeEventTimes } from '~/data/posts/writing/event-times'
import { createWrittenPost } from '~/data/posts/writing/written-post'
import { change } from '~/platform/records'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { EventPlacesField } from './event-places-field'

test('free rooms can be chosen, besides anything else, and are looked at again when the event moves', async () => {
  pretendDesk()
  const house = location({ name: 'Harbour House', type: 'Building', timeZone: 'Europe/London' })
  const [birch, alder] = ['Birch', 'Alder'].map((name) => place({ name, type: 'Room', locationId: house.id }))
  const isTaken = (room: typeof birch, hour: number) =>
    booking({
      resourceIds: [room?.id ?? ''],
      attendeeIds: [maya.id],
      startAt: `2035-07-02T${hour}:00:00Z`,
      endAt: `2035-07-02T${hour + 1}:00:00Z`,
    })
  await startInstance({
    locations: [house],
    places: [birch, alder].flatMap((one) => one ?? []),
    bookings: [isTaken(alder, 10), isTaken(birch, 13)],
    people: [maya],
    as: jonas,
  })
  const { event } = createWrittenPost('event', { id: jonas.id, name: jonas.displayName })
  const [startDate, endDate] = ['2035-07-02', '2035-07-02']
  change(event, { startDate, endDate, startTime: '10:00', endTime: '11:00', timeZone: 'Etc/UTC', locations: [] })
  drawWithTexts(<EventPlacesField event={event} />)

  const user = userEvent.setup()
  await user.click(screen.getByRole('combobox', { name: 'Place' }))
  expect((await screen.findByRole('option', { name: /Alder/ })).getAttribute('aria-disabled')).toBe('true')
  await user.click(screen.getByRole('option', { name: /Birch/ }))
  await user.type(screen.getByRole('combobox', { name: 'Place' }), 'By the lift,')
  await waitFor(() => expect(event.locations).toHaveLength(2))
  expect(event.locations).toMatchObject([{ id: birch?.id, type: 'Room' }, { id: 'By the lift' }])

  act(() => void change(event, { startTime: '13:30', endTime: '14:30' }))
  await screen.findByText('Somebody else has this place then.')
  expect(event.locations?.map(({ validWhenSelected }) => validWhenSelected)).toEqual([false, true])

  // What is stored with the event is its own until somebody moves it.
  const storedFor = writeEventTimes(event)
  act(() => void change(event, { locations: event.locations?.map((one) => ({ ...one, storedFor })) }))
  await waitFor(() => expect(event.locations?.every(({ validWhenSelected }) => validWhenSelected)).toBe(true))
  act(() => void change(event, { startTime: '13:00', endTime: '14:00' }))
  await waitFor(() => expect(event.locations?.[0]?.validWhenSelected).toBe(false))
  act(() => void change(event, { startTime: '15:00', endTime: '16:00' }))
  await waitFor(() => expect(event.locations?.every(({ validWhenSelected }) => validWhenSelected)).toBe(true))
})

test('a name that is typed while no rooms come is still a room, and any other waits no longer than for a second try', async () => {
  pretendDesk()
  const birch = place({ name: 'Birch', type: 'Room', locationId: harbourHouse.id })
  const { network } = await startInstance({ locations, places: [birch], as: jonas })
  const { event } = createWrittenPost('event', { id: jonas.id, name: jonas.displayName })
  drawWithTexts(<EventPlacesField event={event} />)

  const user = userEvent.setup()
  const field = screen.getByRole<HTMLInputElement>('combobox', { name: 'Place' })
  const findNoRooms = async () => {
    await screen.findByText('The list didn’t load')
    await waitFor(() => expect(screen.getByRole('listbox').ariaBusy).not.toBe('true'))
  }
  network.troubles.push({ request: 'resources/reservable', effect: 'fails' })
  await user.type(field, 'Birch')
  await findNoRooms()
  network.troubles.length = 0
  await user.tab()
  await waitFor(() => expect(event.locations).toMatchObject([{ id: birch.id, type: 'Room' }]))

  network.troubles.push({ request: 'resources/reservable', effect: 'fails' })
  await user.type(field, 'By the lake')
  await findNoRooms()
  await user.tab()
  await screen.findByText(/couldn’t be looked up/)
  expect(field.value).toBe('By the lake')
  await user.click(field)
  await findNoRooms()
  await user.tab()
  await waitFor(() => expect(event.locations?.at(-1)?.name).toBe('By the lake'))
})
