import { expect, test } from 'vitest'
import { findSearchOptions } from './search-options'

test('the search looks for what people do in a section', () => {
  const sections = ['Home', 'Reservations', 'Visitors']
  expect(sections.map((section) => findSearchOptions(section)?.searchTypes)).toEqual([
    'reservation, content, channel, channelgroup',
    'reservation',
    undefined,
  ])
})
