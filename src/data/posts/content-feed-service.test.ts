import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { streamOf } from '~instance/core/message-stream'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { community, topic } from '~instance/feeds/feed'
import { content } from '~instance/library/content'
import { featured, post } from '~instance/posts/post'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { reactionsService } from '~/data/reactions/reactions-service'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya } from '~/testing/people'
import { contentFeedService as feed } from './content-feed-service'
import type { PostCriteria } from './post-client'

const welcomeChannel = channel({ name: 'Welcome' })
const welcome = welcomeChannel.id
const runners = community({ name: 'Harbour runners', memberIds: [jonas.id] })
const research = topic({ name: 'R&D' })

const moving = post({
  title: 'We are moving to the mill',
  postType: 'Story',
  feedIds: [welcome],
  authorIds: [maya.id],
  variations: [{ id: 'de', languageKey: 'de', title: 'Wir ziehen in die Mühle', caption: '' }],
  ...featured(1),
})
const party = post({
  title: 'Summer starts on the roof',
  postType: 'Event',
  feedIds: [welcome],
  postSettings: { isRsvpEnabled: true },
  ...featured(2),
})
const desks = post({ title: 'How to book a desk', postType: 'Page', feedIds: [welcome] })
const glaze = post({
  title: 'R&D: a glaze without lead',
  feedIds: [research.id],
  article: '<p>The green took longest.</p><p><img src="blob:https://here.example/1" alt="A green tile"></p>',
})
const move = moving.id
const summer = party.id
/** One each hour before these. */
const older = Array.from({ length: 60 }, (_, index) =>
  post({
    title: `News ${index}`,
    postType: 'Page',
    feedIds: [welcome],
    publishedAt: fromNow({ minutes: -60 * (index + 2) }),
  }),
)
const run = post({ title: 'Run along the quay', feedIds: [runners.id] })

const comments = Array.from({ length: 45 }, (_, index) => ({
  ...newRecord(),
  postId: move,
  personId: maya.id,
  body: `Question ${index}`,
}))
const attendances = [maya, hannah].map(({ id: personId }) => ({
  ...newRecord(),
  postId: summer,
  personId,
  status: 'Accepted' as const,
}))
const schedule = { startAt: null, endAt: null, timeZone: 'Europe/London' }

const forbidden = { error: { status: 403 } }

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    channels: [welcomeChannel],
    feeds: [runners, research],
    posts: [moving, party, desks, glaze, run, ...older],
    comments,
    attendances,
    bookmarks: [{ ...newRecord(), postId: desks.id, personId: jonas.id }],
    pins: [{ ...newRecord(), feedId: welcome, postId: desks.id, schedule }],
    narrations: [
      { ...newRecord(), id: move, state: 'Finished' },
      { ...newRecord(), id: glaze.id, state: 'Failing' },
    ],
    contents: [content({ name: 'Narration', type: 'Audio', storedFile: 'narration.wav' })],
    people: [maya, hannah],
    as: jonas,
  })
})
afterEach(() => vi.unstubAllEnvs())

const titles = ({ items }: { items: { title?: string }[] }) => items.map(({ title }) => title)

describe('lists', () => {
  it('bring every post once by cursor, the newest first', async () => {
    const { size } = await feed.getPosts({ limit: 0 })
    const found = []
    let cursor: string | undefined
    for (let isLast = false; !isLast;) {
      const page = await feed.getPostsCursor({ limit: 25, start: 0, cursor })
      found.push(...page.items)
      cursor = page.nextPageCursor
      isLast = page.isEndOfPage
    }
    expect(size).toBeGreaterThan(55)
    expect(new Set(found.map(({ id }) => id)).size).toBe(size)
    const times = found.map(({ publishedAt = '' }) => publishedAt)
    expect(times).toEqual(times.toSorted().toReversed())
  })

  it('leave the criteria of their caller alone', async () => {
    const criteria: PostCriteria = { limit: 3, filters: [{ key: 'postType', value: 'Page' }] }
    expect(titles(await feed.getMyBookmarkPosts(criteria))).toEqual(['How to book a desk'])
    expect((await feed.getPosts(criteria)).items).toHaveLength(3)
    expect(criteria).toEqual({ limit: 3, filters: [{ key: 'postType', value: 'Page' }] })
  })

  it('say what the reader’s day is', async () => {
    vi.stubEnv('TZ', 'Asia/Kolkata')
    const asked = vi.spyOn(globalThis, 'fetch')
    await feed.getPosts({ tags: ['R&D'], feedIds: [] })
    expect(String(asked.mock.lastCall?.[0])).toMatch(/\/posts\?timezoneoffset=330&tags=R%26D&limit=999$/)
  })

  it('have what is followed, and what is featured', async () => {
    expect(titles(await feed.getFollowingPosts({ limit: 1, feedIds: [runners.id] }))).toEqual(['Run along the quay'])
    expect(titles(await feed.getMyPromotedPostsCursor({ sortBy: '-promotedAt', limit: 1 }))).toEqual([
      'We are moving to the mill',
    ])
    expect(titles(await feed.getEventPostByType({ limit: 1 }, 'Story'))).toEqual(['We are moving to the mill'])
    await expect(feed.getEventPostByType({}, null)).rejects.toBe('Type is required')
  })
})

test('a post comes without pictures that only its author could see', async () => {
  const { article } = await feed.getPost(glaze.id)
  expect(article).toBe('<p>The green took longest.</p><p><img alt="A green tile"></p>')
})

test('members write in their community, nobody elsewhere without the right', async () => {
  const post = await feed.createPost({
    title: 'Hills on Sunday',
    postType: 'Text',
    feedIds: [runners.id],
    tags: ['Sport'],
  })
  expect(await feed.getPost(post.id)).toMatchObject({ title: 'Hills on Sunday', permission: 'rwd', tags: ['Sport'] })
  await feed.updatePost({ id: post.id, caption: 'Bring water.' })
  expect(titles(await feed.getPosts({ limit: 1 }))).toEqual(['Hills on Sunday'])
  await feed.deletePost(post.id)
  await expect(feed.getPost(post.id)).rejects.toMatchObject({ error: { status: 404 } })

  await expect(feed.createPost({ title: 'Mine', feedIds: [welcome] })).rejects.toMatchObject(forbidden)
  await expect(feed.updatePost({ id: move, title: 'Mine' })).rejects.toMatchObject(forbidden)
  await expect(feed.deletePost(move)).rejects.toMatchObject(forbidden)
  expect((await feed.getPost(move)).title).toBe('We are moving to the mill')
})

describe('comments', () => {
  it('come in pages, the newest first', async () => {
    const pages = []
    let cursor: string | undefined
    do {
      const page = await feed.getContentComments(move, { limit: 20, cursor })
      pages.push(page.items.length)
      cursor = page.nextPageCursor
    } while (cursor)
    expect(pages).toEqual([20, 20, 5])
  })

  it('are written, changed and removed by their author alone', async () => {
    const newest = async () => (await feed.getContentComments(summer, { limit: 1 })).items[0]
    await feed.createComment(summer, 'I bring the music.')
    const comment = await newest()
    expect(comment).toMatchObject({ body: 'I bring the music.', userName: 'Jonas Lindqvist', isEdited: false })
    const id = comment?.commentId ?? ''
    expect(await feed.updateComment(summer, id, 'And the lights.')).toBeUndefined()
    expect(await newest()).toMatchObject({ body: 'And the lights.', isEdited: true })

    await instance.signInAs(hannah)
    await expect(feed.removeComment(summer, id)).rejects.toMatchObject(forbidden)
    await expect(feed.updateComment(summer, id, 'Mine')).rejects.toMatchObject(forbidden)
    expect(await newest()).toMatchObject({ body: 'And the lights.' })
    await instance.signInAs(jonas)
    await feed.removeComment(summer, id)
    expect(await newest()).toBeUndefined()
  })
})

test('what somebody does with a post shows in the next read', async () => {
  await feed.bookmarkPost(summer)
  await feed.updateAttendeeStatus(summer, 'Accepted')
  await reactionsService.updateReaction(feed.getPostReactionsEndpoint(summer), 'love')
  expect(await feed.getPost(summer)).toMatchObject({
    isBookmarked: true,
    reactionSummary: { currentUserReaction: 'love', counters: [{ reactionType: 'love', count: 1 }] },
    additionalInfo: { currentUserAttendeeStatus: 'Accepted', acceptedAttendees: { size: 3 } },
  })
  const { items } = await feed.getEventAttendees(summer, { limit: 8 })
  expect(items).toContainEqual({ userId: jonas.id, displayName: 'Jonas Lindqvist' })

  await feed.unbookmarkPost(summer)
  await reactionsService.removeReaction(feed.getPostReactionsEndpoint(summer))
  const { isBookmarked, reactionSummary } = await feed.getPost(summer)
  expect([isBookmarked, reactionSummary]).toEqual([false, { currentUserReaction: '', counters: [] }])
})

test('what a post doesn’t allow is refused, and changes nothing', async () => {
  instance.data.posts.change(summer, {
    configuration: { comment: 'Off', reaction: 'Off' },
    postSettings: { ...instance.data.posts.get(summer).postSettings, isRsvpEnabled: false },
  })
  const before = await feed.getPost(summer)
  await expect(feed.createComment(summer, 'I bring the music.')).rejects.toMatchObject(forbidden)
  await expect(feed.updateAttendeeStatus(summer, 'Accepted')).rejects.toMatchObject(forbidden)
  const reacting = reactionsService.updateReaction(feed.getPostReactionsEndpoint(summer), 'love')
  await expect(reacting).rejects.toMatchObject(forbidden)
  expect(await feed.getPost(summer)).toEqual(before)
})

test('publishers pin posts', async () => {
  const pin = { postId: move, ...schedule }
  const pinned = async () => (await feed.getPinnedPosts(welcome)).items
  await expect(feed.addPin(welcome, pin)).rejects.toMatchObject(forbidden)
  expect(await pinned()).toHaveLength(1)
  await instance.signInAs(maya)
  await feed.addPin(welcome, pin)
  await feed.patchPin(welcome, move, { endAt: '2030-01-01T00:00:00' })
  expect((await pinned())[1]).toEqual({
    postId: move,
    schedule: { endAt: '2030-01-01T00:00:00', timeZone: 'Europe/London' },
  })
  await feed.deletePin(welcome, move)
  expect(await pinned()).toHaveLength(1)
})

test('a narration answers at once when there is one, else when its job ends', async () => {
  const { listeners } = streamOf(instance.data)
  listeners.add(({ message }) => messageStreamingService.dispatchMessage(message))
  const finished = await feed.generateDigestNarration(move)
  expect(finished.jobId).toBe('')
  const recording = await fetch(finished.contentUrl ?? '')
  expect(recording.headers.get('Content-Type')).toBe('audio/wav')

  const made = await feed.generateDigestNarration(summer, 'de')
  expect(made).toMatchObject({ contentUrl: finished.contentUrl, status: 'Completed' })
  const failing = glaze.id
  await expect(feed.generateDigestNarration(failing)).rejects.toBe(
    'Failed to generate narration. Please try again later.',
  )
})

// Comes last, since the page keeps what somebody prefers.
test('posts are read in the language that somebody has chosen, where there is such a version', async () => {
  instance.data.people.change(jonas.id, { preferences: { defaultLanguage: 'de' } })
  await userPreferenceHelper.refreshPreferences()
  expect((await feed.getPost(move)).title).toBe('Wir ziehen in die Mühle')
  expect((await feed.getPost(summer)).title).toBe('Summer starts on the roof')
})
