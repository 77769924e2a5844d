// @vitest-environment node
import { expect, test } from 'vitest'
import { readLibraryQuery, writeLibraryQuery } from './library-query'

test('everything that is looked for fits into one line, and comes out of it again', () => {
  const query = { type: 'card', tags: ['summer sale', '16:9'], folderId: 'F1', words: 'red banner' }
  const line = writeLibraryQuery({ ...query, libraryId: 'L1' })
  expect(line).toBe('type:card tags:summer|sale,16:9 folderid:F1 red banner')
  expect(readLibraryQuery(line)).toEqual(query)
  expect(writeLibraryQuery({ words: 'type:card', type: 'card' })).toBe('type:card')
  expect(writeLibraryQuery({ words: '  ' })).toBe('')
})

test.each([
  ['soup 12:30', { words: 'soup 12:30' }],
  ['owner:me libraryid:L1', { words: 'owner:me', libraryId: 'L1' }],
  ['folderid:F1 libraryid:L1', { libraryId: 'L1' }],
  ['a:b:c', { words: 'a:b:c' }],
  [null, {}],
])('%j: what only looks like a parameter is a word', (line, query) => {
  expect(readLibraryQuery(line)).toEqual(query)
})
