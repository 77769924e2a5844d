import { expect, test } from 'vitest'
import { postMapper } from './post-mapper'

test('an all-day event stays on its day, wherever the reader is; others keep their moment', () => {
  const startAt = '2024-05-01T00:00:00Z'
  const event = (isAllDay: boolean) =>
    postMapper.mapPost({
      id: 'P',
      postType: 'Event',
      postSettings: { isAllDay, startAt, locations: [{ name: 'Roof &amp; terrace' }] },
    }).postSettings
  expect(event(true)).toEqual({
    isAllDay: true,
    startAt: new Date(2024, 4, 1).toISOString(),
    locations: [{ name: 'Roof & terrace' }],
  })
  expect(event(false)?.startAt).toBe(startAt)
})

test.each([
  ['<p>One</p><p><img src="blob:x" alt="A"></p>', '<p>One</p><p><img alt="A"></p>'],
  ['<p>About blob:x<br/><img src="a.png"></p>', '<p>About blob:x<br/><img src="a.png"></p>'],
  [undefined, undefined],
])('of %s only lost pictures go', (article, left) => {
  expect(postMapper.withoutLostPictures({ id: 'P', postType: 'Text', article }).article).toBe(left)
})
