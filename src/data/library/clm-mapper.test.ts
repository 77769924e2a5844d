/*
 * Checks which of several competing fields wins when the mapper builds a content, and how a
 * category comes by its colour.
 */
import { expect, test } from 'vitest'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { clmMapper } from './clm-mapper'

test('a content has one description, one address, and the type of the post that it was made of', () => {
  // Of two entries with the same key the last one counts, so the subtype is "Event" and not
  // "Text".
  const metadata = [
    { key: 'PostType', value: 'Text' },
    { key: 'PostType', value: 'Event' },
  ]
  const sent = { id: '1', name: 'Menu', type: RAZEnums.ContentType.Card, description: '', contentDescription: 'Today' }
  expect(clmMapper.mapContent({ ...sent, contentUrl: '/menu.html', metadata })).toMatchObject({
    description: 'Today',
    contentURL: '/menu.html',
    thumbnailUrl: expect.stringContaining('mid=1&profileName=image-mid'),
    isPost: true,
    subType: 'Event',
  })
  expect(clmMapper.mapContent(sent)).not.toHaveProperty('isPost')
})

// A sent colour beats the built-in one, and an empty colour with an unknown id ends at the grey
// default.
test.each([
  ['1ade9891-c84b-4cf5-bcb0-c5183c3dbb32', undefined, '#2DB88A'],
  ['1ade9891-c84b-4cf5-bcb0-c5183c3dbb32', '#112233', '#112233'],
  ['another', '', '#A8BCCD'],
])('category %s of the colour %j is drawn in %s', (id, color, expected) =>
  expect(clmMapper.mapContentCategory({ id, name: '', color }).color).toBe(expected),
)
