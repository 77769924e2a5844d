// @vitest-environment node
import { expect, test } from 'vitest'
import {
  type CollectionEntry,
  collectionToPages,
  findCollectionItem,
  findEnabledCollectionItem,
  mapCollection,
} from './topic-collection'

const group = (name: string, children: CollectionEntry[]): CollectionEntry => ({ name, children, item: { id: '' } })
const page = (name: string, more: Partial<CollectionEntry> = {}): CollectionEntry => ({
  name,
  children: [],
  item: { id: `line ${name}`, referenceId: name, type: 'Page' },
  ...more,
})

test('pages are read from the top down, and one that is hidden first is hidden everywhere', () => {
  const items = mapCollection([
    group('Clay', [page('Bowls', { children: [page('Rims')] }), group('Fire', [page('Kiln', { isDisabled: true })])]),
    page('Kiln'),
  ])
  expect(items[0]).not.toHaveProperty('id')
  expect(items[0]).not.toHaveProperty('referenceId')
  expect(collectionToPages(items).map(({ id }) => id)).toEqual(['Bowls', 'Rims', 'Kiln', 'Kiln'])
  expect(findCollectionItem(items, 'Kiln')?.isDisabled).toBe(true)
  expect(findEnabledCollectionItem(items, 'Kiln')).toBeUndefined()
  expect(findEnabledCollectionItem(items, 'Rims')?.name).toBe('Rims')
})
