import { expect, test } from 'vitest'
import { describeChange, toShares, writeValue } from './metric-values'

test.each([
  [0, 7, { direction: 'up' }],
  [10, 0, { direction: 'down', text: '-100%' }],
  [100, 100.5, { direction: 'up', text: '<1%' }],
  [200, 150, { direction: 'down', text: '25%' }],
  [0, 0, { direction: 'same' }],
  [null, 4, undefined],
])('from %s to %s', (previous, current, change) => expect(describeChange(previous, current)).toEqual(change))

test('people are a share of those who were meant, if somebody was', () => {
  expect(toShares({ previous: 12, current: 30 }, 120)).toMatchObject({ current: 25, unit: 'percentage' })
  for (const audience of [0, null, 20])
    expect(toShares({ previous: 0, current: 30 }, audience)).toEqual({ previous: 0, current: 30, unit: 'number' })
  expect([writeValue(0.4, 'number'), writeValue(0, 'percentage'), writeValue(null, 'number')]).toEqual([
    '<1',
    '0%',
    '–',
  ])
})
