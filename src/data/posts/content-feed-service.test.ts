import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest'
import { streamOf } from '~instance/core/message-stream'
import { runners } from '~instance/feeds/pellandry'
import { pellandry as organisation } from '~instance/pellandry'
import { aylin, jonas, maya } from '~instance/people/pellandry'
import { postNamed } from '~instance/posts/post'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { reactionsService } from '~/data/reactions/reactions-service'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { startInstance } from '~/testing/instance'
import { contentFeedService as feed } from './content-feed-service'
import type { PostCriteria } from './post-client'

const move = postNamed('We are moving to the mill')
const summer = postNamed('Summer starts on the roof')
const welcome = organisation.channels![0]?.id ?? ''
const forbidden = { error: { status: 403 } }

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ ...organisation, as: jonas })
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
    expect(titles(await feed.getFollowingPosts({ limit: 1, feedIds: [runners] }))).toEqual(['Run along the quay'])
    expect(titles(await feed.getMyPromotedPostsCursor({ sortBy: '-promotedAt', limit: 1 }))).toEqual([
      'We are moving to the mill',
    ])
    expect(titles(await feed.getEventPostByType({ limit: 1 }, 'Story'))).toEqual(['We are moving to the mill'])
    await expect(feed.getEventPostByType({}, null)).rejects.toBe('Type is required')
  })
})

test('a post comes without pictures that only its author could see', async () => {
  const { article } = await feed.getPost(postNamed('R&D: a glaze without lead'))
  expect(article).toBe('<p>The green took longest.</p><p><img alt="A green tile"></p>')
})

test('members write in their community, nobody elsewhere without the right', async () => {
  const post = await feed.createPost({
    title: 'Hills on Sunday',
    postType: 'Text',
    feedIds: [runners],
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

    await instance.signInAs(aylin)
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
    additionalInfo: { currentUserAttendeeStatus: 'Accepted', acceptedAttendees: { size: 4 } },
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
  const schedule = { postId: move, startAt: null, endAt: null, timeZone: 'Europe/London' }
  const pinned = async () => (await feed.getPinnedPosts(welcome)).items
  await expect(feed.addPin(welcome, schedule)).rejects.toMatchObject(forbidden)
  expect(await pinned()).toHaveLength(1)
  await instance.signInAs(maya)
  await feed.addPin(welcome, schedule)
  await feed.patchPin(welcome, move, { endAt: '2030-01-01T00:00:00' })
  expect((await pinned())[1]).toEqual({
    postId: move,
    schedule: { startAt: null, endAt: '2030-01-01T00:00:00', timeZone: 'Europe/London' },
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
  const failing = postNamed('R&D: a glaze without lead')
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
