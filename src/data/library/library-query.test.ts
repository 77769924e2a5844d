// @vitest-environment node
import { expect, test } from 'vitest'
import { readLibraryQuery, writeLibraryQuery } from './library-query'

test('everything that is looked for fits into one line, and comes out of it again', () => {
  const query = { type: 'card', tags: ['summer sale', 'promo'], folderId: 'F1', words: 'red banner' }
  const line = writeLibraryQuery({ ...query, libraryId: 'L1' })
  expect(line).toBe('type:card tags:summer|sale,promo folderid:F1 red banner')
  expect(readLibraryQuery(line)).toEqual({ ...query, keywords: 'red banner', others: {} })
  expect(writeLibraryQuery({ words: 'type:card', type: 'card' })).toBe('type:card')
  expect(writeLibraryQuery({ words: '  ' })).toBe('')
})

test.each([
  ['soup 12:30', { words: 'soup 12:30', keywords: 'soup', others: { 12: '30' } }],
  ['owner:me libraryid:L1', { words: 'owner:me', libraryId: 'L1', others: { owner: 'me' } }],
  ['folderid:F1 libraryid:L1', { libraryId: 'L1', others: {} }],
  ['a:b:c', { words: 'a:b:c', keywords: 'a:b:c', others: {} }],
  [null, { others: {} }],
])('%j: contents look for words that only look like a parameter', (line, query) => {
  expect(readLibraryQuery(line)).toEqual(query)
})
