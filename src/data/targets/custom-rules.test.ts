import { expect, it, test } from 'vitest'
import { deepCopy } from '~/platform/records'
import { deviceCustomRuleHelper } from './device-custom-rule-helper'
import type { Target } from './target'
import type { LabelRule, RuleCriterion, RuleFilter, TargetRule } from './target-rules'
import { userCustomRuleHelper } from './user-custom-rule-helper'

const or = (...criterias: RuleCriterion[]): RuleFilter => ({ operator: 'Or', criterias })
const and = (...criterias: RuleCriterion[]): RuleFilter => ({ operator: 'And', criterias })
const rulesOf = (...filters: RuleFilter[]): TargetRule[] => [{ filters }]

const lobby = { id: 'd', name: 'Lobby', deviceType: 'android' }
const mill = { id: 'n', name: 'Mill Yard', type: 'Building' }
const lobbyIn: RuleCriterion = { targetType: 'DeviceId', operator: 'Equals', value: 'd', device: lobby }
const millIn: RuleCriterion = { targetType: 'NetworkId', operator: 'Equals', value: 'n', network: mill }
const tagIn: RuleCriterion = { targetType: 'DeviceTag', operator: 'Contains', value: 'Port' }

test('labels begin with those that include, and what nobody edits goes back as it came', () => {
  const { convertLabelsToRules, convertRulesToLabels, makeLabel } = deviceCustomRuleHelper
  const out = or({ ...lobbyIn, operator: 'NotEquals' })
  const common = and(tagIn, millIn)
  const labels = convertRulesToLabels([{ filters: [out, common] }, { filters: [or(), or(millIn, lobbyIn)] }])
  expect(labels.map(({ label, isFixed = false }) => [label, isFixed])).toEqual([
    ["Excludes 'Lobby'", false],
    ["Includes what tags with 'Port' and 'Mill Yard' have in common", true],
    ["Includes 'Mill Yard' and 'Lobby'", false],
  ])
  const edited = makeLabel({ operator: 'NotEquals', devices: labels[2]!.rule.devices })
  expect(edited.label).toBe("Excludes 'Mill Yard' and 'Lobby'")
  expect(convertLabelsToRules([...labels.slice(0, 2), edited])).toMatchObject([
    { filters: [common] },
    {
      filters: [
        out,
        or(
          { targetType: 'NetworkId', operator: 'NotEquals', value: 'n', network: { id: 'n', name: 'Mill Yard' } },
          { targetType: 'DeviceId', operator: 'NotEquals', value: 'd', device: { id: 'd', name: 'Lobby' } },
        ),
      ],
    },
  ])
  expect(convertRulesToLabels([])).toEqual([])
  expect(convertLabelsToRules([])).toEqual([])
})

it.each<[typeof deviceCustomRuleHelper | typeof userCustomRuleHelper, RuleFilter, string, LabelRule['operator']]>([
  [
    deviceCustomRuleHelper,
    or(lobbyIn, { ...millIn, operator: 'NotEquals' }),
    "Excludes 'Lobby' and 'Mill Yard'",
    'NotEquals',
  ],
  [deviceCustomRuleHelper, or({ ...lobbyIn, device: null }), 'Includes an unknown display', 'Equals'],
  [deviceCustomRuleHelper, or({ ...tagIn, operator: 'NotContains' }), "Excludes tags with 'Port'", 'NotEquals'],
  [userCustomRuleHelper, or(millIn), "Includes 'Mill Yard'", 'Equals'],
  [
    userCustomRuleHelper,
    or({ targetType: 'UserAttribute', operator: 'Equals', value: 'Design' }),
    "Includes attribute 'Design'",
    'Equals',
  ],
])('shows a filter that can’t be made here, only to be removed (%#)', (helper, filter, label, operator) => {
  expect(helper.convertRulesToLabels(rulesOf(filter))).toMatchObject([{ label, isFixed: true, rule: { operator } }])
})

it.each<[Target & { group?: string }, string]>([
  [{ id: '1', name: 'A', tagType: 'network' }, 'NetworkId'],
  [{ id: '1', name: 'A', deviceType: 'Device' }, 'DeviceId'],
  [{ id: '1', name: 'A', type: 5 }, 'DeviceId'],
  [{ id: '1', name: 'A' }, 'DeviceGroupId'],
])('reads the kind of %j', (target, targetType) => {
  const labels = [{ rule: { operator: 'Equals' as const, devices: [target] } }]
  const criterion = { targetType, operator: 'Equals', value: '1' }
  expect(deviceCustomRuleHelper.convertLabelsToRules(labels)).toMatchObject(rulesOf(or(criterion as RuleCriterion)))
  expect(deviceCustomRuleHelper.readRulesCriteria(labels)).toEqual([
    { filters: [{ operator: 'Or', criteria: [criterion] }] },
  ])
})

test('people are told apart in the same way; whoever is nothing else is a user without a record', () => {
  const users = [
    { id: '1', name: 'A', tagType: 'user-group' },
    { id: '2', name: 'B', userType: 'Audience' },
    { id: '3', name: 'C' },
  ]
  expect(userCustomRuleHelper.convertLabelsToRules([{ rule: { operator: 'Equals', users } }])).toEqual(
    rulesOf(
      or(
        { targetType: 'UserGroupId', operator: 'Equals', value: '1', userGroup: users[0]! },
        { targetType: 'AudienceId', operator: 'Equals', value: '2', audience: users[1]! },
        { targetType: 'UserId', operator: 'Equals', value: '3' },
      ),
    ),
  )
})

test('searches get a copy with other names', () => {
  const rules = rulesOf(or(lobbyIn, millIn))
  const before = deepCopy(rules)
  const { device: _, ...bareLobby } = lobbyIn
  expect(deviceCustomRuleHelper.convertToDeviceRules(rules)).toEqual([
    { filters: [{ operator: 'Or', criteria: [bareLobby, millIn] }] },
  ])
  expect(userCustomRuleHelper.convertToUserRules(rules)).toEqual([
    { filters: [{ operator: 'Or', criteria: [lobbyIn, millIn] }] },
  ])
  expect(rules).toEqual(before)
})
