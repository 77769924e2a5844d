import { askForFeed } from '~/data/posts/feed-posts'
import { communityClient } from '~/data/feeds/community-client'
import { askAhead } from '~/platform/requests/request-service'
import { type FeedFilters, toPostsFilter } from './feed-filters'

/** Asks for what the page of a feed opens with, as its address has it. */
export function askForPage({ id, ...filters }: FeedFilters & { id?: unknown }): void {
  if (typeof id === 'string') askForFeed(toPostsFilter(id, filters))
}

/** The same, and what stands beside the posts. */
export function askForCommunity(parameters: FeedFilters & { id?: unknown }): void {
  askForPage(parameters)
  const { id } = parameters
  if (typeof id === 'string') void askAhead(communityClient.addressOfWidgets(id, { start: 0, limit: mostWidgets }))
}

/** Nobody arranges more in one community. */
export const mostWidgets = 100
