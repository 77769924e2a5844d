import { expect, test } from 'vitest'
import type { FeedOutput } from '~/data/feed-connectors/sources'
import { toRow } from './connector-columns'

test('rules name their sources, as long as the connector has them', () => {
  const rule = { rule: 'Include', operator: 'Equals', property: 'Source' } as const
  const output: FeedOutput = {
    outputId: '1',
    connectorId: '2',
    connectorType: 'Poll',
    connectorStatus: 'Active',
    sources: [{ id: 'line-4', displayName: 'Line 4' }],
    filters: [
      { ...rule, values: ['line-4', 'gone'] },
      { ...rule, property: 'tagsFields', operator: 'IsEmpty' },
    ],
  }
  expect(toRow(output)).toMatchObject({
    name: 'Untitled',
    rules: 'Include posts where source is equal to `Line 4` or `gone`, Include posts where tags is empty',
  })
})
