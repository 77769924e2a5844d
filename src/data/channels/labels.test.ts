import { expect, test } from 'vitest'
import { readChannelType, translateChannelType, translateChannelTypeLabel } from './labels'

test.each([
  [1, 'Playlist', 'Playlist', 'Playlist'],
  ['playlist', 'Playlist', 'Playlist', 'Playlist'],
  ['2', 'Live', 'Live', 'Live'],
  ['Signs', 'Signs', 'Sign', 'Advanced'],
  [3, 'Signs', 'Sign', 'Advanced'],
  ['Topic', 'Topic', 'Topic', 'Topic'],
  [null, '', '', ''],
])('%j is the type %s, "%s" in addresses, and people call it %s', (type, ...expected) => {
  expect([readChannelType(type), translateChannelType(type), translateChannelTypeLabel(type)]).toEqual(expected)
})
