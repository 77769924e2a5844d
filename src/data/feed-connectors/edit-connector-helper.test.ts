import { expect, test } from 'vitest'
import { editConnectorHelper, type OutputRule } from './edit-connector-helper'

const values = ['fire', 'water'].map((name) => ({ id: name, name }))

test.each<[Partial<OutputRule>, string]>([
  [{ values }, 'Include posts where tags contains `fire` or `water`'],
  [{ rule: 'Exclude', operator: 'NotEquals', values }, 'Exclude posts where tags is not equal to `fire` and `water`'],
  [{ property: 'Source', operator: 'IsEmpty' }, 'Include posts where source is empty'],
])('%j', (rule, label) => {
  const tags = { rule: 'Include', property: 'tagsFields', operator: 'Contains' } as const
  expect(editConnectorHelper.generateRuleLabel({ ...tags, ...rule })).toBe(label)
})
