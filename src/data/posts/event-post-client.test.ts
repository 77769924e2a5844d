/*
 * Runs event and planned-post requests against a started instance and checks which titles come
 * back, and in which order. Each test starts its own instance with jonas signed in, then reads
 * through `contentFeedService` or `getUpcomingEvents`. Times are counted from now, so the
 * expectations don't depend on the day of the run.
 */
import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { anyPostClient } from '~/data/posts/any-post-client'
import { contentFeedService } from '~/data/posts/content-feed-service'
import type { Criteria } from '~/platform/requests/criteria'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { getUpcomingEvents } from './upcoming-events'

/**
 * Lasts an hour from its start: with -1 day it began 24 hours ago and ended 23 hours ago, so it is
 * over.
 */
const event = (title: string, days: number) =>
  post({
    title,
    postType: 'Event',
    authorIds: [maya.id],
    postSettings: { startAt: fromNow({ days }), endAt: fromNow({ days, minutes: 60 }), isRsvpEnabled: true },
  })
const [choir, market, run, party] = [event('Choir', 9), event('Market', 2), event('Run', -1), event('Party', -30)]

const readTitles = async (keyword: string) =>
  (await contentFeedService.getEventPosts({ filters: [{ key: keyword, value: true }] })).items.map(({ title }) => title)

test('events that are coming stand before later ones, and what is over the other way round', async () => {
  // Jonas has accepted Choir and Run. Run is over, which is why `isattending` is expected to
  // answer Choir alone.
  await startInstance({
    as: jonas,
    posts: [choir, market, run, party].filter((one) => one !== undefined),
    attendances: [choir, run].map((one) => ({
      ...newRecord(),
      postId: one?.id ?? '',
      personId: jonas.id,
      status: 'Accepted' as const,
    })),
  })
  expect(await readTitles('isupcoming')).toEqual(['Market', 'Choir'])
  expect(await readTitles('isattending')).toEqual(['Choir'])
  expect(await readTitles('ispast')).toEqual(['Run', 'Party'])
})

test('what comes next is found behind any number of newer events that are over', async () => {
  // Published 60 days back, so that a page of the newest events could be full of runs before it
  // gets to Market.
  const market = { ...event('Market', 2), publishedAt: fromNow({ days: -60 }) }
  await startInstance({
    as: jonas,
    posts: [market, ...Array.from({ length: 100 }, (_, index) => event(`Run ${index}`, -1))],
  })
  // Four are asked for and one comes: events that are over don't fill the free places.
  expect((await getUpcomingEvents(4)).map(({ title }) => title)).toEqual(['Market'])
})

test('a post for tomorrow is nobody’s news today, by the clocks of its own zone', async () => {
  const runners = community({ name: 'Runners', memberIds: [jonas.id, maya.id], postTypes: ['Text'] })
  const { signInAs } = await startInstance({ as: jonas, people: [maya], feeds: [runners] })
  const tomorrow = fromNow({ days: 1 }).slice(0, 10)
  const draft = { title: 'Shoes', postType: 'Text' as const, feedIds: [runners.id] }
  // 23:00 in Kolkata is 17:30 UTC on the same date, so the post is still ahead at any hour of
  // today.
  await anyPostClient.createPost({
    ...draft,
    postSchedule: { startDate: `${tomorrow}T23:00:00`, timeZone: 'Asia/Kolkata' },
  })
  const readAll = async (criteria?: Criteria) =>
    (await contentFeedService.getPosts(criteria)).items.map(({ title }) => title)
  expect(await readAll()).toEqual([])
  // Planned posts have to be asked for by their status; the plain list above leaves them out even
  // for their author.
  const planned = { filters: [{ key: 'status', value: 'Scheduled' }] }
  expect(await readAll(planned)).toEqual(['Shoes'])
  await expect(anyPostClient.createPost({ ...draft, postType: 'Event' })).rejects.toMatchObject({
    error: { status: 400 },
  })
  await signInAs(maya)
  expect(await readAll()).toEqual([])
  // She looks after everything.
  expect(await readAll(planned)).toEqual(['Shoes'])
})
