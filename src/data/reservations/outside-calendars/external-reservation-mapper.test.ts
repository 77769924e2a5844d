// @vitest-environment node
import { expect, test } from 'vitest'
import { externalReservationMapper } from './external-reservation-mapper'

const { getAttendeeDisplayName, mapExternalReservation } = externalReservationMapper

test('people keep the role that they have in the calendar, and never get another’s', () => {
  const answered = [
    { attendee: { email: 'maya@pellandry.example', firstName: 'Maya', lastName: 'Okafor' }, isPending: true },
    { attendee: { firstName: 'Room', lastName: 'Birch' }, isOptional: true },
    { attendee: { email: 'new@pellandry.example' }, isOptional: true },
  ]
  const known = [
    { attendee: { email: 'Maya@pellandry.example' }, isOrganizer: true },
    { displayName: 'Somebody without an address', isOrganizer: true },
  ]
  expect(mapExternalReservation(answered, known)).toMatchObject([
    { attendee: { name: 'Maya Okafor' }, isOrganizer: true, isPending: false },
    { attendee: { name: 'Room Birch' }, isOptional: true, isPending: false },
    { attendee: { name: 'new@pellandry.example' }, isOptional: true, isPending: false },
  ])
  expect(mapExternalReservation(answered, known)[1]).not.toHaveProperty('isOrganizer')
})

test.each([
  [{ userType: 'External', firstName: 'Ana', email: 'ana@example.org' }, 'ana@example.org'],
  [{ userType: 'External', externalType: 'Visitor', displayName: 'Ana', email: 'ana@example.org' }, 'Ana'],
  [{ userType: 'User', lastName: 'Lindqvist' }, 'Lindqvist'],
  [undefined, ''],
])('%o is called %s', (attendee, name) => expect(getAttendeeDisplayName(attendee)).toBe(name))
