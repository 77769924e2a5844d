import { expect, test } from 'vitest'
import type { Resource } from '~/data/reservations/places/resource'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import {
  addCheckpoint,
  buildCheckpointList,
  describeFilters,
  groupMenus,
  validateCheckpoints,
} from './checkpoint-choices'

const rule = (id: string, details: Partial<ReservationRule> = {}): ReservationRule => ({
  id,
  name: id,
  category: 'Checkpoint',
  type: 'Form',
  ...details,
})
const lunch = (id: string) =>
  rule(id, { type: 'Service', value: { serviceId: 's', serviceName: 'Kitchen', menuId: 'm', menuName: 'Lunch' } })
const column = (id: string, ...reservationRules: ReservationRule[]) => {
  const resource: Resource = {
    _dtoType: 'reservationResource',
    id,
    name: id,
    type: 'Room',
    facilities: [],
    reservationRules,
  }
  return { id, name: id, resource }
}

const forOthers = rule('for others', { targets: [{ id: 'somebody else' }] })
const approval = rule('approval', { category: 'Workflow', type: 'Approval' })
const columns = [
  column('Alder', lunch('1'), forOthers),
  column('Birch', lunch('2'), forOthers, approval),
  column('Cedar', lunch('3')),
]

test('a menu that three rooms share is offered, added and shown once', () => {
  const valid = buildCheckpointList(columns)
  expect(valid.map(({ id, label }) => `${id}: ${label}`)).toEqual([
    '1: Lunch',
    'for others: for others',
    '2: Lunch',
    '3: Lunch',
  ])
  const [menu] = groupMenus(valid.filter(({ type }) => type === 'Service'))
  const chosen = addCheckpoint([], valid, menu!)
  expect(chosen.map(({ id }) => id)).toEqual(['1', '2', '3'])
  expect(addCheckpoint(chosen, valid, menu!)).toEqual(chosen)

  const saved = chosen.map(({ id, label }) => ({ id, label }))
  const [shown, ...others] = groupMenus(validateCheckpoints(saved, valid))
  expect([shown?.extraCheckpointIds, others]).toEqual([['2', '3'], []])
  expect(validateCheckpoints([{ id: 'gone', label: 'Old form' }], valid)).toEqual([
    { id: 'gone', label: 'Old form', isValid: false },
  ])
})

test('results and labels are told in a line each', () => {
  const filters = { events: ['Fail', 'Pass'], operator: 'NotContains' as const, labels: ['Vegan', 'Nuts'] }
  expect(describeFilters({ id: '1', filters })).toEqual([
    'Result = Passed or Failed',
    "Does not contain labels 'Vegan' or 'Nuts'",
  ])
  expect(describeFilters({ id: '1' })).toEqual([])
})
