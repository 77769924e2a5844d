/*
 * Pins down which limits are on offer for each type of place, and what triggers are called with
 * and without a name of their own.
 */
import { expect, test } from 'vitest'
import { ruleChoices } from './rule-choices'

test.each([
  ['Room', false],
  ['Floor', false],
  ['Building', true],
  ['Campus', true],
  [undefined, true],
])('for a %s, visitors are a matter of rules: %s', (type, isOffered) => {
  const types = ruleChoices.getConstraintItems(type).map(({ value }) => value)
  expect(types.includes('AllowVisitorDropIn')).toBe(isOffered)
  expect(types).toContain('MaxCapacity')
})

// "Checkpoint pass or fail " keeps its last space: it parts the results from the labels, and here
// none follow.
test.each([
  [{ checkpointResults: ['Pass', 'Fail'] }, 'Checkpoint pass or fail '],
  [
    { checkpointResults: ['Pass'], operator: 'Contains' as const, customLabels: ['a', 'b'] },
    'Checkpoint pass and contains labels a or b',
  ],
  [{ name: 'To the kitchen', checkpointResults: ['Pass'] }, 'To the kitchen'],
  [undefined, ''],
])('what follows %o is called “%s”', (trigger, label) => {
  expect(ruleChoices.getDefaultTriggerLabel(trigger)).toBe(label)
})
