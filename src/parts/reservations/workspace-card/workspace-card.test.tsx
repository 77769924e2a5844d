import { render, screen } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservationClient } from '~/data/reservations/bookings/reservation-client'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { findObstacles } from './booking-obstacles'
import { ReservationCardWorkspaceStatus } from './reservation-card-workspace-status'

const rule = (type: string, details: Partial<ReservationRule>): ReservationRule => ({
  id: type,
  category: 'Constraint',
  type,
  ...details,
})
const from = Date.now() + 7 * 86_400_000
const time = { startAt: new Date(from).toISOString(), endAt: new Date(from + 3 * 3_600_000).toISOString() }
const short = rule('MaxReservationDuration', { value: { minutes: 120 } })
const marked = rule('Notice', { category: 'Checkpoint', name: '<b>x</b>', description: '<b>x</b>' })

beforeEach(async () => {
  await startInstance({
    locations,
    people: [maya],
    places: [
      place({ name: 'Alder', locationId: harbourHouse.id }),
      place({ name: 'Birch', locationId: harbourHouse.id, reservationRules: [short] }),
      place({ name: 'Cedar', locationId: harbourHouse.id }),
      place({ name: 'Dogwood', locationId: harbourHouse.id, status: 'Inactive' }),
    ],
    as: jonas,
  })
})

async function find(name: string): Promise<ReservableResource> {
  const { items } = await availabilityClient.getReservableResourcesPost({ keyword: name, types: ['room'], ...time })
  return items[0]!
}

test('a card says whether a place is free, taken, or closed', async () => {
  const cedar = await find('Cedar')
  await reservationClient.createReservation({ resources: [{ id: cedar.id }], ...time })
  for (const [name, text] of [
    ['Alder', 'Free'],
    ['Birch', 'Not at this time'],
    ['Cedar', 'Taken'],
    ['Dogwood', 'Can’t be booked'],
  ] as const) {
    const { unmount } = render(<ReservationCardWorkspaceStatus model={await find(name)} showReason />)
    screen.getByText(text)
    if (name === 'Birch') screen.getByText('Book at most 2 hours.')
    unmount()
  }
})

test('what administrators have typed is no markup, and each rule is told once', async () => {
  const errors = [{ reservationRule: marked }, { reservationRule: short }, { reservationRule: short }, {}]
  const model = { ...(await find('Alder')), reservableStatus: 'Unavailable', constraintValidationResult: { errors } }
  render(<ReservationCardWorkspaceStatus model={model} showReason />)
  screen.getByText(/<b>x<\/b>/)
  expect(findObstacles(model)).toMatchObject({ constraintErrors: errors, restrictions: { length: 2 } })
})
