import { expect, test } from 'vitest'
import { postMapper } from './post-mapper'

test('an event has dates when it takes whole days, and moments otherwise', () => {
  const startAt = '2024-05-01T00:00:00Z'
  const event = (isAllDay: boolean) =>
    postMapper.mapPostSettings({
      isAllDay,
      startAt,
      timezone: 'Europe/Lisbon',
      locations: [{ name: 'Roof &amp; bar' }],
    })
  const shared = { timeZone: 'Europe/Lisbon', locations: [{ name: 'Roof & bar' }] }
  expect(event(true)).toEqual({ isAllDay: true, startAt: '2024-05-01', ...shared })
  expect(event(false)).toEqual({ isAllDay: false, startAt, ...shared })
  expect(postMapper.mapPostSettings(null)).toBeNull()
})

test('a post has its id, lists and feeds under all their names', () => {
  const feeds = [
    { id: 'f1', name: 'Lunch', type: 'Channel' },
    { feedId: 'f2', feedName: 'House', feedType: 'ChannelGroup' },
  ]
  const schedule = { endAt: '2024-05-01T09:00:00' }
  const promotingSchedule = { isEnabled: true, schedule }
  expect(postMapper.mapPost({ id: 'P', postType: 'Text', feeds, promotingSchedule })).toMatchObject({
    postId: 'P',
    authors: [],
    attachments: [],
    tags: [],
    feeds: [
      { id: 'f1', name: 'Lunch', type: 'Channel', feedId: 'f1', feedName: 'Lunch', feedType: 'Channel' },
      { id: 'f2', name: 'House', type: 'ChannelGroup', feedId: 'f2', feedName: 'House', feedType: 'ChannelGroup' },
    ],
    promotingSchedule: { schedule: { endDate: schedule.endAt } },
  })
})

test.each([
  ['<p>One</p><p><img src="blob:x" alt="A"></p>', '<p>One</p><p><img alt="A"></p>'],
  [' <style>p{}</style><img src="blob:x">', ' <style>p{}</style><img>'],
  ['<p>About blob:x<br/><img src="a.png"></p>', '<p>About blob:x<br/><img src="a.png"></p>'],
  [undefined, undefined],
])('of %s only lost pictures go', (article, left) => {
  expect(
    postMapper.withoutLostPictures(postMapper.mapPost({ id: 'P', postType: 'Text', ...(article && { article }) }))
      .article,
  ).toBe(left)
})
