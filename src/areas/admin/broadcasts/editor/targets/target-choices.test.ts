import { expect, test } from 'vitest'
import type { RulesCriteria } from '~/data/targets/target-rules'
import { readBroadcastTargets } from './target-choices'

const one = (targetType: string, value: string, operator = 'Equals') => ({ targetType, value, operator })
const filter = (...criterias: object[]) => ({ operator: 'Or', criterias })

test.each([
  ['None', []],
  // What is left when somebody has taken all out elsewhere.
  ['None', [{}, { filters: [{ operator: 'Or' }] }]],
  ['All', [{ filters: [filter(one('NetworkId', 'here'))] }]],
  ['Specific', [{ filters: [filter(one('NetworkId', 'there'), one('DeviceId', 'gate'))] }]],
  ['Custom', [{ filters: [filter(one('NetworkId', 'here'), one('DeviceId', 'gate', 'NotEquals'))] }]],
  ['Custom', [{ filters: [filter(one('DeviceId', 'gate')), filter(one('DeviceId', 'quay'))] }]],
])('people see %s for %j', (choice, rules) => {
  const { device } = readBroadcastTargets({ deviceTargetConfiguration: { rules: rules as RulesCriteria } }, 'here')
  expect(device.filter).toBe(choice)
})
