import { askForFeed } from '~/data/posts/feed-posts'
import { type FeedFilters, toPostsFilter } from './feed-filters'

/** Asks for what the page of a feed opens with, as its address has it. */
export function askForPage({ id, ...filters }: FeedFilters & { id?: unknown }): void {
  if (typeof id === 'string') askForFeed(toPostsFilter(id, filters))
}
