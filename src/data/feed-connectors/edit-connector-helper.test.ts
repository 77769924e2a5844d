import { expect, test } from 'vitest'
import type { OutputRule } from './connector'
import { connectorHelper } from './connector-helper'
import { editConnectorHelper } from './edit-connector-helper'

const { generateFilterLabel, generateRuleLabel, getPostProperties, validateAndGetPayloadType } = editConnectorHelper
const values = ['fire', 'water'].map((name) => ({ id: name, name }))

test.each<[Partial<OutputRule>, string]>([
  [{ values }, 'Include posts where tags contains `fire` or `water`'],
  [{ rule: 'Exclude', operator: 'NotEquals', values }, 'Exclude posts where tags is not equal to `fire` and `water`'],
  [{ property: 'Source', operator: 'IsEmpty' }, 'Include posts where source is empty'],
  [{ property: 'eventStartAtFields', operator: 'IsNotEmpty', values }, 'Include posts where event start is not empty'],
  // As newer servers may know it.
  [{ operator: 'StartsWith' as 'Contains', values }, 'Include posts where tags'],
])('%j', (rule, label) => {
  const tags = { rule: 'Include', property: 'tagsFields', operator: 'Contains' } as const
  expect(generateRuleLabel({ ...tags, ...rule })).toBe(label)
})

test('a filter is called by the field’s name, or by its expression while nobody knows that', () => {
  const filter = { property: "$['tag']", operator: 'NotContains', values: ['fire', 'water'] } as const
  const sent = { ...filter, values: [...filter.values] }
  expect(generateFilterLabel({ ...sent, propertyLabel: 'Tag' })).toBe('Tag does not contain `fire` and `water`')
  expect(generateFilterLabel({ ...sent, propertyLabel: null })).toMatch(/^\$\['tag'\] does not/)
})

test('each type of post has its own fields, and samples have more', () => {
  const ids = (...of: Parameters<typeof getPostProperties>) => getPostProperties(...of).map(({ id }) => id)
  expect([ids('UserPost', 'SharePoint').length, ids('UserPost', 'Push').length]).toEqual([12, 13])
  expect(ids('Page', 'Poll').slice(-2)).toEqual(['externalIdFields', 'isArticlePlainTextFields'])
  const required = getPostProperties('EventPost').filter((property) => property.required)
  expect(required.map(({ label }) => label)).toEqual(['Event Title', 'Event Start', 'Event End'])
})

test.each([
  ['123', 'JSON'],
  ['\n<?xml version="1.0"?><news><item/></news>', 'XML'],
  ['<news><item></news>', null],
  ['  ', null],
])('%j is %s', (payload, type) => expect(validateAndGetPayloadType(payload)).toBe(type))

test('the newest reason of a refusal is put into words, if it can be', () => {
  const tooOld = { code: 'FCS-C0111', exception: '{"minVersion": "8.1", "version": "8.0"}' }
  const say = connectorHelper.errorCodeToMessage
  expect(say([{ code: 'FCS-C0020', exception: '{}' }, tooOld])).toBe(
    'Expected environment with version 8.1 or higher. Found 8.0',
  )
  expect([say([tooOld, { code: 'FCS-9', exception: '{}' }]), say([{ ...tooOld, exception: 'Oh' }]), say([])]).toEqual([
    undefined,
    undefined,
    undefined,
  ])
})
