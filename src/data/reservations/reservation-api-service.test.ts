import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { harbourHouse, millYard } from '~instance/locations/pellandry'
import { hannah, jonas, maya } from '~instance/people/pellandry'
import { person } from '~instance/people/person'
import { startInstance } from '~/testing/instance'
import { reservationApiService } from './reservation-api-service'

const zoe = person({ firstName: 'Zoë', lastName: 'Müller' })
const desk = { resourceId: 'desk 2.14', locationId: harbourHouse }

const reservations = [
  { ...desk, attendeeIds: [jonas.id, zoe.id], startAt: '2026-05-14T08:00:00Z', endAt: '2026-05-14T12:00:00Z' },
  { ...desk, attendeeIds: [maya.id], startAt: '2026-05-14T12:00:00Z', endAt: '2026-05-14T16:00:00Z' },
  {
    ...desk,
    attendeeIds: [hannah.id],
    locationId: millYard,
    startAt: '2026-05-14T08:00:00Z',
    endAt: '2026-05-14T16:00:00Z',
  },
].map((reservation) => ({ ...newRecord(), ...reservation }))

test.each([
  [harbourHouse, '08:00', '12:00', undefined, 'Jonas Lindqvist,Zoë Müller'],
  [harbourHouse, '11:30', '12:30', undefined, 'Maya Okafor,Jonas Lindqvist,Zoë Müller'],
  [harbourHouse, '08:00', '16:00', 'zoe', 'Zoë Müller'],
  [millYard, '08:00', '16:00', undefined, 'Hannah Vogt'],
  ['desk 2.15', '08:00', '16:00', undefined, ''],
])('at %s from %s to %s, keyword %s, are: %s', async (place, start, end, keyword, expected) => {
  await startInstance({ people: [maya, hannah, jonas, zoe], reservations, as: maya })
  const { items } = await reservationApiService.getAttendeesToResourceByDate(
    place,
    `2026-05-14T${start}:00Z`,
    `2026-05-14T${end}:00Z`,
    keyword,
  )
  const profiles = items.flatMap(({ attendeeProfiles }) => attendeeProfiles)
  expect(profiles.map(({ name }) => name).join()).toBe(expected)
  expect(profiles.every(({ id, avatar }) => (id === zoe.id ? avatar === null : avatar?.includes(id)))).toBe(true)
})
