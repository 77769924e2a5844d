import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { attendanceClient } from '~/data/reservations/people/attendance-client'
import { reservationClient } from '~/data/reservations/bookings/reservation-client'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { eventClient } from '~/data/reservations/bookings/event-client'
import DialogHost from '~/kit/overlays/dialog-host'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import './checkpoint-preview'
import './checkpoint-preview-all'
import { isMyCheckpointEditable } from './card-actions'
import { ReservationCheckpointCard } from './reservation-checkpoint-card'

const form: ReservationRule = {
  id: 'form',
  name: 'What you fire',
  category: 'Checkpoint',
  type: 'Form',
  value: { html: '<p>What?</p>' },
  allowResponseEditing: true,
  editableUntil: 30,
  editableUntilOption: 'BeforeEventStart',
}

test('an answer can be changed, and what isn’t a text stays as it was', async () => {
  const kiln = place({ name: 'Kiln', locationId: harbourHouse.id, reservationRules: [form] })
  await startInstance({ locations, places: [kiln], people: [maya], as: jonas })
  const from = Date.now() + 86_400_000
  const booked = await reservationClient.createReservation({
    resources: [{ id: kiln.id }],
    attendees: [{ userId: maya.id }],
    startAt: new Date(from).toISOString(),
    endAt: new Date(from + 3_600_000).toISOString(),
  })
  await attendanceClient.updateReservationCheckpoint({
    checkpointId: booked!.checkpoints.find(({ targets }) => targets[0]?.userId === jonas.id)!.id,
    status: 'Pass',
    inputResponses: [
      { name: 'ware', displayName: 'Ware', value: 'Bowls' },
      { name: 'shelves', displayName: 'Shelves', value: [1, 2] },
    ],
  })
  const read = async () => (await eventClient.getEvent(booked!.events[0]!.id))!
  const event = await read()
  drawWithTexts(
    <>
      <ReservationCheckpointCard
        model={event.completedCheckpoints[0]!}
        reservation={event.reservation!}
        attendees={event.attendees}
        isOrganizer
      />
      <DialogHost />
    </>,
  )
  await userEvent.click(screen.getByRole('button', { name: 'Actions for What you fire' }))
  await userEvent.click(await screen.findByText('Edit my response'))
  const field = await screen.findByRole('textbox', { name: 'Ware' })
  await userEvent.clear(field)
  await userEvent.type(field, 'Plates')
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect((await read()).completedCheckpoints[0]?.response?.inputResponses).toMatchObject([
    { name: 'ware', value: 'Plates' },
    { name: 'shelves', value: [1, 2] },
  ])

  await userEvent.click(screen.getByRole('button', { name: 'Actions for What you fire' }))
  await userEvent.click(await screen.findByText('View attendee responses'))
  await screen.findByRole('button', { name: new RegExp(maya.displayName) })
  expect(screen.getAllByText('Pending').length).toBeGreaterThan(0)
})

test.each<[string, number, Partial<ReservationRule>, boolean]>([
  ['before the limit', 31, {}, true],
  ['after the limit', 29, {}, false],
  ['after the start', -10, { editableUntilOption: 'AfterEventStart' }, true],
  ['without a limit', 600, { editableUntil: 0 }, false],
])('editing is offered: %s', (_, minutes, details, isOffered) => {
  const effectiveStartAt = new Date(Date.now() + minutes * 60_000).toISOString()
  const done = { id: 'one', status: 'Pass', reservationRule: { ...form, ...details }, targets: [] }
  expect(isMyCheckpointEditable(done, { effectiveStartAt }, 'Pending')).toBe(isOffered)
  expect(isMyCheckpointEditable(done, { effectiveStartAt }, 'Cancelled')).toBe(false)
})

test('a concierge sees how far one attendee is, and changes nothing', async () => {
  await startInstance({ locations, people: [maya], as: jonas })
  const asked = {
    id: 'one',
    status: 'Pass',
    reservationRule: { ...form, description: 'And how hot' },
    targets: [],
    validFrom: '2026-05-04T09:00',
    validTo: '2026-05-04T10:30',
  }
  const reservation = {
    _dtoType: 'reservationReservation' as const,
    id: 'reservation',
    effectiveStartAt: new Date(Date.now() + 86_400_000).toISOString(),
    organizer: null,
    attendees: [],
    resources: [],
    checkpoints: [],
    events: [],
  }
  drawWithTexts(<ReservationCheckpointCard isConcierge attendeeId={maya.id} model={asked} reservation={reservation} />)
  screen.getByText('To be done May 4 at 9:00am - 10:30am')
  await userEvent.click(screen.getByRole('button', { name: 'Actions for What you fire - And how hot' }))
  await screen.findByText('View the attendee’s response')
  expect(screen.queryByText('Edit my response')).toBeNull()

  // Nobody writes an answer to that.
  const given = { ...asked, completedAt: '2026-05-02T09:00', reservationRule: { ...form, type: 'Approval' } }
  drawWithTexts(<ReservationCheckpointCard isConcierge model={given} reservation={reservation} />)
  screen.getByText(/^Approved/)
})
