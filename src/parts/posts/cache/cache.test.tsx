/*
 * Draws the post hooks on the shared query client against an instance with 60 posts in one
 * channel, and checks what the cache shows before, during and after a change. Changes come in two
 * ways: through a mutation hook, or straight in the data of the instance, which the cache learns
 * of by an event or another reading. Several tests also count requests, to prove that a change
 * doesn't read more than it must.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { newRecord } from '~instance/core/table'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { askForFeed } from '~/data/posts/feed-posts'
import { canFeaturePost } from '~/data/posts/post-rights'
import { postUIService } from '~/data/posts/post-ui-service'
import { consoleContext } from '~/parts/screens/console-context'
import { OrvantiContextProvider } from '~/parts/screens/host-context'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas, maya, ownAccount } from '~/testing/people'
import { useFeedPostsQuery, useFeedQuery, useNewPosts, usePinnedPostsQuery } from './feed-queries'
import { useFeedFollowMutation, useJoinCommunity, useLeaveCommunity } from './following'
import { usePostQuery } from './post-queries'
import { useBookmarkPostMutation, useFeaturePostMutation } from './post-actions'
import { useReactionsSummary, useRemoveReaction, useUpdateReaction } from './reactions'

const { PostCreate, PostDelete, PostUpdate } = ConsoleEventEnums.Posts

const welcome = channel({ name: 'Welcome' })
const runners = community({ name: 'Runners', memberIds: [maya.id] })
/**
 * Newest first, with titles that count down alongside. Days beyond the end of January roll over:
 * index 0 is "Firing 60" on day 90, which is 31 March, and index 59 is "Firing 1" on 31 January.
 */
const entries = Array.from({ length: 60 }, (_, index) =>
  post({
    title: `Firing ${60 - index}`,
    feedIds: [welcome.id],
    authorIds: [maya.id],
    publishedAt: new Date(Date.UTC(2026, 0, 90 - index)).toISOString(),
  }),
)
const [newest] = entries
const forGood = { startAt: null, endAt: null, timeZone: 'Europe/London' }

let instance: Awaited<ReturnType<typeof startInstance>>
// Jonas is signed in and Maya has written the posts, so a test that acts as their author has to
// sign in again.
beforeEach(async () => {
  instance = await startInstance({ channels: [welcome], feeds: [runners], posts: entries, people: [maya], as: jonas })
})
// The client, the spies and the toasts outlive a test. Left alone, cached posts would spare the
// next test its requests and spoil its counts.
afterEach(() => {
  ovQueryClient.clear()
  vi.restoreAllMocks()
  // Goes through a copy, so that none is skipped if closing takes a toast out of the array.
  toasts.slice().forEach(({ api }) => api.close())
})

/**
 * The provider has to hold the same client that useAction names itself. Otherwise a mutation would
 * change a cache that the drawn queries don't read.
 */
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={ovQueryClient}>
    <OrvantiContextProvider {...consoleContext}>{children}</OrvantiContextProvider>
  </QueryClientProvider>
)
/**
 * Each call renders a tree of its own, so hooks drawn apart see each other's changes through the
 * shared cache and not through React state.
 */
const draw = <Result,>(hook: () => Result) => renderHook(hook, { wrapper }).result

/**
 * Drawing the hook loads the first 24 posts, hence the loop starts at 1. Three pages hold 24 + 24
 * + 12 = 60.
 */
async function openFeed(pages = 1) {
  const feed = draw(() => useFeedPostsQuery({ feedId: welcome.id }))
  await vi.waitFor(() => expect(feed.current.data?.items).toHaveLength(24))
  for (let page = 1; page < pages; page++) {
    // oxlint-disable-next-line no-await-in-loop -- as people scroll
    await act(() => feed.current.fetchNextPage())
  }
  return feed
}

const titlesOf = (posts: { title?: string }[]) => posts.map(({ title }) => title)
/**
 * The spy lets requests through and counts from this call on, so it belongs after the setup whose
 * requests shouldn't count.
 */
const countRequests = () => vi.spyOn(globalThis, 'fetch')

test('liking shows in the list at once, costs one request, and stays when the list is read again meanwhile', async () => {
  const feed = await openFeed(3)
  const react = draw(() => ({ like: useUpdateReaction(), undo: useRemoveReaction() }))
  const target = { contentId: newest!.id, reactionsEndPoint: contentFeedService.getPostReactionsEndpoint(newest!.id) }
  const requests = countRequests()
  // Both reactions are given in one go, before either can be answered. The later one has to win.
  await act(async () => {
    react.current.like.mutate({ ...target, reaction: 'like' })
    react.current.like.mutate({ ...target, reaction: 'love' })
    await Promise.resolve()
  })
  const reactionOf = () => feed.current.data?.items[0]?.reactionSummary?.currentUserReaction
  await expect.poll(reactionOf).toBe('love')
  // This reading may overtake the reaction, and must not bring the old state back.
  await act(() => feed.current.refetch())
  await expect.poll(reactionOf).toBe('love')
  await vi.waitFor(() => expect(react.current.like.isSuccess).toBe(true))
  expect(instance.data.reactions.all()).toMatchObject([{ reactionType: 'love' }])
  const sent = requests.mock.calls.filter(([, init]) => init?.method === 'PUT')
  // The first reaction may already be on its way when the second comes, so two requests are
  // allowed, but no more.
  expect(sent.length).toBeLessThanOrEqual(2)
  expect(feed.current.data?.items).toHaveLength(60)
})

test('a refused reaction goes back, with a message', async () => {
  const feed = await openFeed()
  const summary = draw(() =>
    useReactionsSummary({ contentId: newest!.id, reactionsSummary: feed.current.data?.items[0]?.reactionSummary }),
  )
  const like = draw(() => useUpdateReaction())
  // Changed behind the back of the cache: the screen still offers reactions, and the server turns
  // them down.
  instance.data.posts.change(newest!.id, { configuration: { reaction: 'Off' } })
  const reactionsEndPoint = contentFeedService.getPostReactionsEndpoint(newest!.id)
  await act(async () => like.current.mutate({ contentId: newest!.id, reactionsEndPoint, reaction: 'like' }))
  await vi.waitFor(() => expect(like.current.isError).toBe(true))
  await expect.poll(() => summary.current).toEqual({ currentUserReaction: '', counters: [] })
  await expect.poll(() => feed.current.data?.items[0]?.reactionSummary?.counters).toEqual([])
  expect(toasts).toMatchObject([{ type: 'error' }])
})

test('bookmarking and featuring mark this post everywhere, and read no list', async () => {
  // Comes before the feed is opened, so that the list is read as the author of its posts.
  await instance.signInAs(maya)
  const feed = await openFeed(2)
  const second = entries[1]!
  const alone = draw(() => usePostQuery(second.id))
  // Checked without waiting: the post is there at once, from the list that already holds it.
  expect(alone.current.data?.title).toBe('Firing 59')
  // Its own reading has to end first, or it would be counted among the requests below.
  await vi.waitFor(() => expect(alone.current.isFetching).toBe(false))
  const actions = draw(() => ({ bookmark: useBookmarkPostMutation(), feature: useFeaturePostMutation() }))
  const requests = countRequests()
  await act(() => actions.current.bookmark.mutateAsync({ postId: second.id }))
  await act(() => actions.current.feature.mutateAsync({ postId: second.id, postType: 'Text', isFeatured: true }))
  const marked = { isBookmarked: true, isPromoted: true }
  await expect.poll(() => alone.current.data).toMatchObject(marked)
  const promoted = () => feed.current.data?.items.filter(({ isPromoted }) => isPromoted)
  // The filter runs over the whole list, so this also proves that no other post was marked.
  await expect.poll(promoted).toMatchObject([{ id: second.id, ...marked }])
  // One for each of the two mutations. Reading any list again would add a third.
  expect(requests).toHaveBeenCalledTimes(2)
  expect(instance.data.posts.get(second.id).promotingSchedule?.isEnabled).toBe(true)
})

test('a removed post leaves its list, which goes on where the server is', async () => {
  const feed = await openFeed()
  const titles = () => titlesOf(feed.current.data?.items ?? [])
  const fire = (state: 'start' | 'success' | 'error') =>
    act(async () => postUIService.fireEvent({ type: PostDelete, state, items: [newest!] }))
  await fire('start')
  // 23 posts remain of the 24, as the gap isn't filled. The error below brings the first one back
  // to its place.
  await expect.poll(titles).toEqual(titlesOf(entries.slice(1, 24)))
  await fire('error')
  await expect.poll(titles).toEqual(titlesOf(entries.slice(0, 24)))

  await fire('start')
  // Done between the two events, since success is announced when the server no longer has the
  // post.
  instance.data.posts.remove(newest!.id)
  await fire('success')
  // The server now has 59 posts, each one place further up, and the list shows 23. Going on at 24
  // would skip "Firing 36", so the next page has to start at 23. Two more pages give 23 + 24 + 12
  // = 59.
  await act(() => feed.current.fetchNextPage())
  await act(() => feed.current.fetchNextPage())
  await expect.poll(titles).toEqual(titlesOf(entries.slice(1)))
})

test('of many changes a list is read once, and an unpublished post leaves it', async () => {
  const feed = await openFeed()
  const changed = entries.slice(0, 3)
  const requests = countRequests()
  changed.forEach(({ id }) => instance.data.posts.change(id, { title: 'The kiln was cold' }))
  // One event carries all the changed posts, and the single request expected below is the list
  // being read for them together.
  const fire = (items: typeof changed) =>
    act(async () => postUIService.fireEvent({ type: PostUpdate, state: 'success', items }))
  await fire(changed)
  const titles = () => titlesOf(feed.current.data?.items.slice(0, 4) ?? [])
  await expect.poll(titles).toEqual([...changed.map(() => 'The kiln was cold'), 'Firing 57'])
  expect(requests).toHaveBeenCalledTimes(1)

  // Jonas, who is reading, becomes the author. The draft is his own now and has to leave the list
  // all the same.
  instance.data.posts.change(changed[0]!.id, { status: 'Draft', authorIds: [jonas.id] })
  await fire(changed.slice(0, 1))
  // Two of the three changed posts are left, and "Firing 56" moves into the fourth place.
  await expect.poll(titles).toEqual(['The kiln was cold', 'The kiln was cold', 'Firing 57', 'Firing 56'])
})

test('new posts wait until somebody wants to see them', async () => {
  const feed = await openFeed()
  // On the server this pushes the others down by one, so the second page begins with "Firing 37",
  // which the first page ended with. Dropping the repeated post gives 24 + 24 - 1 = 47.
  instance.data.posts.add(post({ title: 'The kiln is warm', feedIds: [welcome.id] }))
  await act(() => feed.current.fetchNextPage())
  // The last one came again.
  await expect.poll(() => feed.current.data?.items.length).toBe(47)

  const waiting = draw(() => useNewPosts({ feedId: welcome.id }))
  expect(waiting.current.count).toBe(0)
  // Reads the newest posts now instead of waiting for the hook to do so.
  await act(() => ovQueryClient.refetchQueries({ queryKey: ['newestPosts'] }))
  await expect.poll(() => waiting.current.count).toBe(1)
  // The count has risen, but the list people are reading hasn't moved. It changes only with show.
  expect(feed.current.data?.items[0]?.title).toBe('Firing 60')
  await act(async () => waiting.current.show())
  await expect.poll(() => feed.current.data?.items[0]?.title).toBe('The kiln is warm')
})

test('posts that are gone, and those that move up for them, aren’t new, and one’s own stays', async () => {
  const feed = await openFeed()
  const waiting = draw(() => useNewPosts({ feedId: welcome.id }))
  const readNewest = () => act(() => ovQueryClient.refetchQueries({ queryKey: ['newestPosts'] }))
  instance.data.posts.remove(newest!.id)
  await act(async () => postUIService.fireEvent({ type: PostDelete, state: 'success', items: [newest!] }))
  await expect.poll(() => feed.current.data?.items.length).toBe(23)
  // The newest posts were read before the removal and may still name the post. Missing from the
  // list doesn't make it new.
  expect(waiting.current.count).toBe(0)
  await readNewest()
  // Read again, the newest posts can reach one further down, to an older post that the list hasn't
  // loaded. That one isn't new either.
  expect(waiting.current.count).toBe(0)
  // This time no event is fired, and the list finds out by being read again while the newest posts
  // are still those of before.
  instance.data.posts.remove(entries[1]!.id)
  await act(() => ovQueryClient.refetchQueries({ queryKey: ['contentFeedPosts'] }))
  expect(waiting.current.count).toBe(0)

  instance.data.posts.add(post({ title: 'From somebody else', feedIds: [welcome.id] }))
  await readNewest()
  await expect.poll(() => waiting.current.count).toBe(1)
  const own = instance.data.posts.add(post({ title: 'My own', feedIds: [welcome.id] }))
  // One's own post goes to the top without show, while the post from somebody else keeps waiting.
  await act(async () => postUIService.fireEvent({ type: PostCreate, state: 'success', items: [own] }))
  await expect.poll(() => feed.current.data?.items[0]?.title).toBe('My own')
  await act(async () => waiting.current.show())
  // Showing the waiting post must neither drop one's own nor move it from the top.
  await expect
    .poll(() => titlesOf(feed.current.data?.items.slice(0, 2) ?? []))
    .toEqual(['My own', 'From somebody else'])
})

test('what was asked for while the page loaded isn’t asked for again', async () => {
  const requests = countRequests()
  // Asks ahead, before any hook is drawn. The hooks below have to take over these two requests, so
  // the count stays at 2 to the end.
  askForFeed({ feedId: welcome.id })
  await vi.waitFor(() => expect(requests).toHaveBeenCalledTimes(2))
  await openFeed()
  const feed = draw(() => useFeedQuery(welcome.id))
  await expect.poll(() => feed.current.data?.name).toBe('Welcome')
  expect(requests).toHaveBeenCalledTimes(2)
})

test('following a feed that nobody has read leaves it unread', async () => {
  const follow = draw(() => useFeedFollowMutation())
  await act(() => follow.current.mutateAsync(runners.id))
  // An entry with nothing but the subscription would pass for a feed that has been read. Without
  // one, the hook below loads it whole, name included.
  expect(ovQueryClient.getQueryData(['feed', runners.id])).toBeUndefined()
  const feed = draw(() => useFeedQuery(runners.id))
  await vi.waitFor(() => expect(feed.current.data).toMatchObject({ name: 'Runners', subscriptionStatus: 'Subscribed' }))
})

test('joining shows at once, and who runs a community stays and may feature its posts', async () => {
  const feed = draw(() => useFeedQuery(runners.id))
  const membership = draw(() => ({ join: useJoinCommunity(), leave: useLeaveCommunity() }))
  await expect.poll(() => feed.current.data?.memberCount).toBe(1)
  const inRunners = post({ title: 'Round the quay', feedIds: [runners.id] })
  instance.data.posts.add(inRunners)
  // Read before joining and kept as it is, so that both checks of the rights below judge the same
  // post.
  const shown = await contentFeedService.getPost(inRunners.id)
  await act(async () => membership.current.join.mutate({ communityId: runners.id }))
  // The community began with Maya alone, so Jonas makes it 1 + 1 = 2.
  await expect.poll(() => feed.current.data).toMatchObject({ membershipStatus: 'Joined', memberCount: 2 })
  await vi.waitFor(() => expect(membership.current.join.isSuccess).toBe(true))
  // Being a member isn't enough to feature a post.
  expect(canFeaturePost(shown)).toBe(false)

  // Jonas now stands first among the members. Signed in anew, he may feature posts of this
  // community, and his leaving is refused.
  instance.data.feeds.change(runners.id, { memberIds: [jonas.id, maya.id] })
  await instance.signInAs(jonas)
  expect(canFeaturePost(shown, { feedId: runners.id })).toBe(true)
  await act(async () => membership.current.leave.mutate({ communityId: runners.id }))
  await vi.waitFor(() => expect(membership.current.leave.isError).toBe(true))
  // Whatever leaving showed early has to be put back, both the status and the count.
  await expect.poll(() => feed.current.data).toMatchObject({ membershipStatus: 'Joined', memberCount: 2 })
})

test('all pinned posts are there, however many', async () => {
  const features = { [PlatformEnums.Features.EmployeeAppPinnedContent.name]: true }
  // Starts a second instance in place of the usual one, because pins and an account with this
  // feature have to be there from the beginning. The 25 pins are one more than the 24 posts that a
  // page of the feed holds.
  await startInstance({
    accounts: [{ ...ownAccount, features }],
    channels: [welcome],
    posts: entries,
    pins: entries.slice(0, 25).map(({ id }) => ({ ...newRecord(), feedId: welcome.id, postId: id, schedule: forGood })),
    as: jonas,
  })
  // The features have to be read again before the hook is drawn, since the account has changed.
  await featureService.refreshFeatures()
  const pinned = draw(() => usePinnedPostsQuery({ feedId: welcome.id }))
  await vi.waitFor(() => expect(pinned.current.data?.items).toHaveLength(25))
})
