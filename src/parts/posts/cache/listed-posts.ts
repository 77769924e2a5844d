import type { Query } from '@tanstack/react-query'
import type { FeedPost } from '~/data/posts/post'
import { postClient } from '~/data/posts/post-client'
import { postUIService, type PostEvent } from '~/data/posts/post-ui-service'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { PostEnums } from '~/platform/enums/post-enums'
import { isGone } from '~/platform/requests/request-service'
import { readWithChanges } from './change-post'
import { findPost, heldPosts, mapPosts, nameOfQuery, writeHere, type HeldPosts, type PagesOfPosts } from './held-posts'

const { Event } = FeedEnums.PostType
const { PostCreate, PostDelete, PostUpdate, ReportUpdated } = ConsoleEventEnums.Posts

/**
 * Reads one post again and puts it in its place wherever the cache holds it. What is gone leaves the lists; what can't be
 * read stays as it is. Never rejects.
 */
export async function refreshPost(id: string): Promise<void> {
  try {
    const post = await readWithChanges(postClient.getPost(id))
    putPost(post)
    // Whoever has unpublished it can still read it, but its feeds have lost it.
    if (post.status === PostEnums.Status.Draft) readListsAgain()
  } catch (failure) {
    if (isGone(failure)) takePostOut(id)
  }
}

/** A post as it has just been read, in the place of what the cache has of it. */
export function putPost(fresh: FeedPost): void {
  for (const { query, posts } of heldPosts()) {
    writeHere(
      query,
      mapPosts(posts, (post) => (post.id === fresh.id ? withOwnFields(fresh, post) : post)),
    )
  }
}

/** What a list or a page adds to the post: its place there, and the sitemaps of its feeds. */
function withOwnFields(fresh: FeedPost, { itemIndex, feeds }: FeedPost): FeedPost {
  const sitemaps = new Map(feeds.map(({ id, sitemap }) => [id, sitemap]))
  return {
    ...fresh,
    ...(itemIndex !== undefined && { itemIndex }),
    feeds: fresh.feeds.map((feed) => {
      const sitemap = sitemaps.get(feed.id)
      return sitemap ? { ...feed, sitemap } : feed
    }),
  }
}

/** Removes a post from all lists. Answers how to put it back. */
function takePostOut(id: string): () => void {
  const undo = heldPosts().flatMap(({ query, posts }) => {
    const rest = withoutPost(posts, id)
    if (rest === posts) return []
    writeHere(query, rest)
    return () => {
      if (query.state.data === rest) writeHere(query, posts)
      // Somebody has read on meanwhile.
      else void ovQueryClient.invalidateQueries({ queryKey: query.queryKey, exact: true })
    }
  })
  return () => undo.forEach((putBack) => putBack())
}

/** The list closes up, so that the next page begins where the server now has it. */
function withoutPost(data: HeldPosts, id: string): HeldPosts {
  if ('postType' in data) return data
  if ('items' in data) {
    const items = data.items.filter((post) => post.id !== id)
    return items.length === data.items.length ? data : { ...data, items, size: data.size - 1 }
  }
  const place = data.pages.findIndex(({ items }) => items.some((post) => post.id === id))
  return place < 0 ? data : movePages(data, place, -1, (items) => items.filter((post) => post.id !== id))
}

/** One post more or less on a page moves all that follow. */
function movePages(
  data: PagesOfPosts,
  place: number,
  by: 1 | -1,
  change: (items: FeedPost[]) => FeedPost[],
): PagesOfPosts {
  const pages = data.pages.map(({ start = 0, limit = 0, size, items }, index) => ({
    start: index > place ? start + by : start,
    limit: index === place ? limit + by : limit,
    size: size + by,
    // Somebody's new post may have pushed it onto two pages.
    items: index === place ? change(items) : by < 0 ? change(items) : items,
  }))
  return { ...data, pages, pageParams: data.pageParams.map((start, index) => (index > place ? start + by : start)) }
}

/** A feed as somebody reads it, and what it begins with by now. */
const listsOfFeeds: unknown[] = ['contentFeedPosts', 'newestPosts']

/** They stand in the order in which they take place. */
const listsOfEvents = ['events', 'communityEventPosts']

/** Puts a new post at the top of the lists of its feeds. Those that show only some posts are read again when needed. */
function putOnTop(post: FeedPost): void {
  if (post.postType === Event)
    listsOfEvents.forEach((name) => void ovQueryClient.invalidateQueries({ queryKey: [name] }))
  for (const { query, posts } of heldPosts()) {
    if (!listsOfFeeds.includes(nameOfQuery(query)) || !('pages' in posts) || !isInFeed(query, post)) continue
    if (isChosen(query)) void ovQueryClient.invalidateQueries({ queryKey: query.queryKey, exact: true })
    else
      writeHere(
        query,
        movePages(posts, 0, 1, (items) => [post, ...items.filter(({ id }) => id !== post.id)]),
      )
  }
}

const isInFeed = ({ queryKey }: Query, { feeds }: FeedPost) => feeds.some(({ id }) => id === queryKey[4])
/** By tags, words, type, or because they are featured. */
const isChosen = ({ queryKey: [, , tags, keywords, , postType, isFeatured] }: Query) =>
  Boolean((Array.isArray(tags) && tags.length > 0) || keywords || postType || isFeatured)

let isTelling = false

/** Tells lists outside the cache, such as those of the home page, that a post has changed. */
export function tellOfChange(id: string): void {
  isTelling = true
  postUIService.fireEvent({ type: PostUpdate, state: 'success', items: [{ id }] })
  isTelling = false
}

/** How to put back the posts that somebody is removing. */
const leaving = new Map<string, () => void>()

/** Reads every list that a screen shows once, and the others when somebody comes back to them. */
const readListsAgain = () =>
  heldPosts().forEach(({ query }) => ovQueryClient.invalidateQueries({ queryKey: query.queryKey, exact: true }))

function followRemoval(id: string, state: PostEvent['state']): void {
  if (state === 'start') return void leaving.set(id, takePostOut(id))
  if (state === 'error') leaving.get(id)?.()
  else takePostOut(id)
  leaving.delete(id)
}

/** What people write, change and remove elsewhere on the page. */
postUIService.subscribe(({ type, state, items }: PostEvent) => {
  if (isTelling) return
  if (type === PostDelete) return items.forEach(({ id }) => followRemoval(id, state))
  const [{ id } = { id: '' }, ...others] = items
  if (state !== 'success' || !id) return
  // A moderator has taken it out of the feeds, or put it back.
  if (others.length > 0 || type === ReportUpdated) return readListsAgain()
  if (type === PostCreate) void postClient.getPost(id).then(putOnTop, () => {})
  if (type !== PostUpdate) return
  // One that was published just now is in none of them yet.
  if (findPost(id)) void refreshPost(id)
  else readListsAgain()
  void ovQueryClient.invalidateQueries({ queryKey: ['pollData', id] })
})
