import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { person } from '~instance/people/person'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, maya, millYard } from '~/testing/people'
import { reservationApiService } from './reservation-api-service'

const pictured = [maya, hannah, jonas].map((somebody) => ({ ...somebody, picture: 'people/maya.svg' }))
const zoe = person({ firstName: 'Zoë', lastName: 'Müller' })
const desk = { resourceId: 'desk 2.14', locationId: harbourHouse.id }

const reservations = [
  { ...desk, attendeeIds: [jonas.id, zoe.id], startAt: '2026-05-14T08:00:00Z', endAt: '2026-05-14T12:00:00Z' },
  { ...desk, attendeeIds: [maya.id], startAt: '2026-05-14T12:00:00Z', endAt: '2026-05-14T16:00:00Z' },
  {
    ...desk,
    attendeeIds: [hannah.id],
    locationId: millYard.id,
    startAt: '2026-05-14T08:00:00Z',
    endAt: '2026-05-14T16:00:00Z',
  },
].map((reservation) => ({ ...newRecord(), ...reservation }))

test.each([
  [harbourHouse.id, '08:00', '12:00', undefined, 'Jonas Lindqvist,Zoë Müller'],
  [harbourHouse.id, '11:30', '12:30', undefined, 'Maya Okafor,Jonas Lindqvist,Zoë Müller'],
  [harbourHouse.id, '08:00', '16:00', 'zoe', 'Zoë Müller'],
  [millYard.id, '08:00', '16:00', undefined, 'Hannah Vogt'],
  ['desk 2.15', '08:00', '16:00', undefined, ''],
])('at %s from %s to %s, keyword %s, are: %s', async (place, start, end, keyword, expected) => {
  await startInstance({ people: [...pictured, zoe], reservations, as: maya })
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
