import type { InfiniteData, Query } from '@tanstack/react-query'
import type { FeedPost } from '~/data/posts/post'
import { ovQueryClient } from '~/parts/screens/query-client'
import type { ListPage } from '~/platform/requests/list-page'

/** The beginnings of the keys under which posts are held, alone or in lists. */
const keysOfPosts = new Set([
  'contentFeedPosts',
  'newestPosts',
  'pinnedPosts',
  'communityEventPosts',
  'myBookmarkedPosts',
  'myposts',
  'events',
  'post',
  'pagePost',
])

export type PagesOfPosts = InfiniteData<ListPage<FeedPost>, number>
export type HeldPosts = FeedPost | ListPage<FeedPost> | PagesOfPosts

/** The name that a key begins with, which may itself stand in a list. */
export const nameOfQuery = ({ queryKey: [first] }: Pick<Query, 'queryKey'>): unknown =>
  Array.isArray(first) ? first[0] : first

/** Every entry of the cache that holds posts, whether a screen shows it or not. */
export function heldPosts(): { query: Query; posts: HeldPosts }[] {
  const queries = ovQueryClient
    .getQueryCache()
    .findAll({ predicate: (query) => keysOfPosts.has(String(nameOfQuery(query))) })
  return queries.flatMap((query) => {
    const posts: unknown = query.state.data
    return holdsPosts(posts) ? { query, posts } : []
  })
}

/** Nobody else writes under these keys, so their shape tells them apart. */
const holdsPosts = (data: unknown): data is HeldPosts =>
  typeof data === 'object' && data !== null && ['pages', 'items', 'postType'].some((field) => field in data)

/** The posts with a change in them. Where nothing changes, the same record comes back, and nothing is drawn again. */
export function mapPosts<Data extends HeldPosts>(data: Data, change: (post: FeedPost) => FeedPost): Data
export function mapPosts(data: HeldPosts, change: (post: FeedPost) => FeedPost): HeldPosts {
  if ('pages' in data) {
    const pages = mapList(data.pages, (page) => mapPosts(page, change))
    return pages === data.pages ? data : { ...data, pages }
  }
  if (!('items' in data)) return change(data)
  const items = mapList(data.items, change)
  return items === data.items ? data : { ...data, items }
}

/** The same list where no item changes. */
export function mapList<Item>(items: Item[], change: (item: Item) => Item): Item[] {
  const changed = items.map((item) => change(item))
  return changed.every((item, index) => item === items[index]) ? items : changed
}

/** Whatever the cache knows of a post, from a list if need be. */
export function findPost(id: string): FeedPost | undefined {
  for (const { posts } of heldPosts()) {
    const found = postsIn(posts).find((post) => post.id === id)
    if (found) return found
  }
  return undefined
}

export const postsIn = (data: HeldPosts): FeedPost[] =>
  'pages' in data ? data.pages.flatMap(({ items }) => items) : 'items' in data ? data.items : [data]

/** Writes what has changed here. That makes an entry neither newer nor older than it was. */
export function writeHere(query: Query, data: unknown): void {
  const { isInvalidated, dataUpdatedAt } = query.state
  if (data === query.state.data) return
  query.setData(data, { updatedAt: dataUpdatedAt, manual: true })
  if (isInvalidated) query.invalidate()
}
