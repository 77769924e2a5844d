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

test('a place is read with all that was found out about it', () => {
  const place = { id: 'room', name: 'Salt &amp; Sail', type: 'Room' }
  const reservationRule = { id: 'rule', category: 'Constraint', type: 'MaxReservationDuration' }
  const found = reservationMapper.mapReservableResource({
    ...place,
    constraintValidationResult: { errors: [{ message: 'Too long', reservationRule }] },
    conflicts: [],
    conflictSchedules: [{ startAt: '2026-05-14T08:00:00Z', endAt: '2026-05-14T09:00:00Z' }],
  })
  expect(found).toMatchObject({
    _dtoType: 'reservationReservableResource',
    name: 'Salt & Sail',
    events: [],
    constraintValidationResult: { errors: [{ reservationRule: { type: 'MaxReservationDuration' } }] },
    conflicts: [{ startAt: '2026-05-14T08:00:00Z' }],
  })
  const [startAt, endAt] = ['2026-05-14T10:00:00Z', '2026-05-14T11:00:00Z']
  const next = { ...place, nextAvailableStartAt: startAt, nextAvailableEndAt: endAt }
  expect(reservationMapper.mapReservableResourceSuggestion(next)).toMatchObject({ startAt, endAt })
})

test('what servers leave out, or write in their own way, reads the same', () => {
  expect(reservationMapper.mapConfigurations({ retentionPolicy: { action: 3 } })).toEqual({
    resourceReservationConfiguration: {},
    isAllDayReservationsEnabled: true,
    retentionPolicy: { action: 'Obfuscate', days: 30 },
  })
  expect(reservationMapper.mapReservationCheckpoint({ id: 'row', status: 'Undefined', attendee: null })).toEqual({
    id: 'row',
    status: 'Expired',
    completedAt: '',
    updatedAt: '',
    inputResponses: [],
  })
  expect(reservationMapper.mapProvider({ id: 'provider', type: 'room-book-er', syncType: 'Calendar' })).toMatchObject({
    name: 'provider',
    _type: 'roombooker',
    syncType: 'calendar',
    mappings: [],
    rules: [],
  })
  expect([reservationMapper.mapLinkSession({}), reservationMapper.mapRecurrence({})]).toEqual([null, null])
})
