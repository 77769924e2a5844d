import { expect, test } from 'vitest'
import { reservationMapper } from './reservation-mapper'

test('an attendee has a name, a way to take part and a person, whatever the server knows', () => {
  const email = 'guest@pellandry.example'
  const attendee = reservationMapper.mapAttendee({ email, displayName: 'undefined', attendanceType: 'Undefined' })
  expect(attendee).toMatchObject({ name: email, displayName: email, attendanceType: 'InPerson', resources: [] })
  expect(attendee.user).toMatchObject({ name: email, email })
})

test('an event brings all its records in the console’s form', () => {
  const room = { id: 'room', name: 'Birch', type: 'Room', facilities: [{ type: 'screen', name: '' }] }
  const reservationRule = { id: 'rule', category: 'Checkpoint', type: 'Notice' }
  const event = reservationMapper.mapEvent({
    id: 'event',
    title: 'Review',
    startAt: '2026-05-14T08:00:00Z',
    endAt: '2026-05-14T09:00:00Z',
    organizer: { id: 'maya', name: 'Maya' },
    resources: [{ id: 'room', resource: room }],
    recurrence: { pattern: null, range: { type: 'Numbered', numberOfOccurrences: 3 } },
    checkpoints: [{ id: 'notice', reservationRule, resource: room, targets: [null, { userId: 'maya' }] }],
  })
  expect(event.organizer?.user).toEqual({ id: 'maya', name: 'Maya' })
  expect(event.resources[0]?.resource).toMatchObject({
    _dtoType: 'reservationResource',
    facilities: [{ name: 'screen' }],
  })
  expect(event.recurrence).toMatchObject({ pattern: null, range: { numberOfOccurrences: 3 } })
  expect(event.checkpoints).toMatchObject([{ resource: { id: 'room', name: 'Birch' }, targets: [{ userId: 'maya' }] }])
  expect([event.attendees, event.completedCheckpoints]).toEqual([[], []])
})
