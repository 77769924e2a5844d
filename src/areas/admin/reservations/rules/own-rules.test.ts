// @vitest-environment node
import { expect, test } from 'vitest'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { addRule, changeRule, moveRule } from './own-rules'

/**
 * The minutes are both id and value. So '120: 60' in a result means that the rule 120 kept its id
 * and place but took over the value of the rule 60.
 */
const atMost = (minutes: number, more: Partial<ReservationRule> = {}): ReservationRule => ({
  id: `${minutes}`,
  category: 'Constraint',
  type: 'MaxReservationDuration',
  value: { minutes },
  ...more,
})
const approval = (id: string, approver: string): ReservationRule => ({
  id,
  category: 'Workflow',
  type: 'Approval',
  value: { approvers: [{ id: approver }] },
})
/**
 * It has no value, so `list` prints it as 'notice: undefined'.
 */
const notice = (id: string): ReservationRule => ({ id, category: 'Checkpoint', type: 'Notice' })
const forRooms = { resourceTypes: ['Room'] }
const forBooths = { resourceTypes: ['Room'], resourceSubTypes: ['PhoneBooth'] }
const forPotters = { targets: [{ id: 'potters' }] }

/**
 * Nothing is inherited here, so the results depend on the place's own rules alone.
 */
const building = (...reservationRules: ReservationRule[]) => ({ type: 'Building', reservationRules })
const list = (rules: readonly ReservationRule[]) => rules.map(({ id, value }) => `${id}: ${value?.minutes}`).join(', ')

// Each row has the rules of the place, the added one and the expected list from top to bottom. Two
// entries mean that it was inserted, one that it was joined with its twin. The order of resource
// types makes no difference to a twin, but a date range does.
test.each([
  ['phone booths above rooms', [atMost(120, forRooms)], atMost(30, forBooths), '30: 30, 120: 120'],
  ['rooms below phone booths', [atMost(30, forBooths)], atMost(120, forRooms), '30: 30, 120: 120'],
  ['everybody below one group', [atMost(240, forPotters)], atMost(120), '240: 240, 120: 120'],
  ['a second for the same places', [atMost(120, forRooms)], atMost(60, forRooms), '120: 60'],
  [
    'the same in another order',
    [atMost(120, { resourceTypes: ['Room', 'Space'] })],
    atMost(60, { resourceTypes: ['Space', 'Room'] }),
    '120: 60',
  ],
  [
    'another time',
    [atMost(120)],
    atMost(60, { ruleActiveDateRange: { startDate: '2026-05-01', endDate: '2026-05-31' } }),
    '60: 60, 120: 120',
  ],
])('a new limit comes to where it counts: %s', (_, rules, added, expected) => {
  expect(list(addRule(building(...rules), added))).toBe(expected)
})

test('a limit that takes over another’s value leaves it its name, and a place has one approval', () => {
  const named = atMost(120, { name: 'Short and good', description: 'Others wait' })
  // The name that comes with the new rule wins. It brings no description, so the old one stays,
  // and so does the id.
  expect(addRule(building(named), atMost(60, { name: 'Shorter' }))).toEqual([
    { ...named, name: 'Shorter', value: { minutes: 60 } },
  ])
  // Approvals are matched by type alone, so the different places don't make a second one. The
  // first keeps its id and takes the new approver and the rooms.
  const approved = addRule(building(approval('one', 'maya')), { ...approval('two', 'jonas'), ...forRooms })
  expect(approved).toEqual([{ ...approval('one', 'jonas'), ...forRooms }])
  // Checkpoint rules are never joined, even when they differ in nothing but their id.
  expect(addRule(building(notice('one')), notice('two'))).toHaveLength(2)
})

test('a changed limit replaces the one that it has become the same as', () => {
  const place = building(atMost(120, forRooms), notice('notice'), atMost(60))
  // Limited to rooms, the rule 60 has the scope of the rule 120. That one goes, and the changed
  // rule stays at its own position, after the notice.
  expect(list(changeRule(place, { ...atMost(60), ...forRooms }))).toBe('notice: undefined, 60: 60')
  // Only the value differs, so its scope is still unlike that of the rule 120 and both stay.
  expect(list(changeRule(place, { ...atMost(60), value: { minutes: 90 } }))).toBe('120: 120, notice: undefined, 60: 90')
})

test('rules that aren’t shown keep their places while others are moved', () => {
  // The same objects go into both lists below, because `moveRule` recognises shown rules by
  // identity.
  const [one, hidden, two, three] = [notice('1'), notice('hidden'), notice('2'), notice('3')] as const
  const idsAfter = (from: number, to: number) =>
    moveRule([one, hidden, two, three], [one, two, three], from, to)
      .map(({ id }) => id)
      .join()
  // The shown rules become 2, 3, 1 and fill the first, third and fourth position. The hidden one
  // stays second.
  expect(idsAfter(0, 2)).toBe('2,hidden,3,1')
  expect(idsAfter(2, 0)).toBe('3,hidden,1,2')
})
