import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { MoreBelow } from '~/kit/layout/more-below'
import { drawWithTexts } from '~/testing/texts'
import { findOfferedRules, type ResourceCheckpoints } from './offered-rules'
import { ReservationOnDemandCheckpoint } from './reservation-on-demand-checkpoint'

const coffee: ReservationRule = {
  id: 'coffee',
  name: 'Coffee',
  category: 'Checkpoint',
  type: 'Service',
  checkpoint: 'OnDemand',
  validFromOption: 'Immediately',
  validTo: 30,
  validToOption: 'BeforeEventStart',
}
const birch = (...reservationRules: ReservationRule[]) => ({
  id: 'birch',
  name: 'Birch',
  type: 'Room',
  reservationRules,
})
const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000)

test.each<[string, Partial<ReservationRule>, number, boolean]>([
  ['in time', {}, 40, true],
  ['too late', {}, 20, false],
  ['too early', { validFrom: 60, validFromOption: 'BeforeEventStart' }, 90, false],
  ['early enough', { validFrom: 60, validFromOption: 'BeforeEventStart' }, 50, true],
  ['at any time', { validToOption: 'AfterCheckpointValid' }, -600, true],
  ['for desks only', { resourceTypes: ['Space'] }, 40, false],
  ['with every booking', { checkpoint: 'AtReservation' }, 40, false],
])('a service %s', (_, details, minutes, isOffered) => {
  expect(findOfferedRules(birch({ ...coffee, ...details }), inMinutes(minutes))).toHaveLength(isOffered ? 1 : 0)
})

test('what can’t be had at another time is no longer chosen, also out of sight, and what is booked stays', async () => {
  const heard: ResourceCheckpoints[][] = []
  const tea = { ...coffee, id: 'tea', name: 'Tea', validTo: 0 }
  const draw = (minutes: number) => (
    <MoreBelow>
      <ReservationOnDemandCheckpoint
        model={{ checkpoints: [{ id: 'one', reservationRule: tea, targets: [] }], completedCheckpoints: [] }}
        resources={[birch(coffee, tea)]}
        eventOptions={{ startDate: inMinutes(minutes) }}
        onChange={({ value }) => heard.push(value)}
      />
    </MoreBelow>
  )
  const { rerender } = drawWithTexts(draw(60))
  await userEvent.click(screen.getByRole('button', { name: 'More' }))
  await userEvent.click(screen.getByRole('button', { name: /Services/ }))
  await userEvent.click(await screen.findByRole('option', { name: 'Birch | Coffee' }))
  await userEvent.keyboard('{Escape}')
  await userEvent.click(screen.getByRole('button', { name: 'Less' }))
  rerender(draw(20))
  expect(heard).toEqual([
    [{ resourceId: 'birch', checkpointRuleIds: ['coffee', 'tea'] }],
    [{ resourceId: 'birch', checkpointRuleIds: ['tea'] }],
  ])
})
