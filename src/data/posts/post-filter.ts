import type { PostFilter } from '~/data/theme/homepage'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { Filter } from '~/platform/requests/criteria'

const { Content, Event, Image, MediaCollection, Page, Poll, Praise, Question, Story, Text, Video } = FeedEnums.PostType

/** What people write quickly, without a name of its own: the console calls each of these a "Post". */
const plainTypes: readonly string[] = [Text, Video, Image, MediaCollection, Content]

export const isPost = (postType: string): boolean => plainTypes.includes(postType)

/** What a home page calls a kind of post, and the types that it means. */
const typesOfGroup: Readonly<Record<string, readonly string[]>> = {
  UserPost: plainTypes,
  Story: [Story],
  EventPost: [Event],
  Event: [Event],
  Page: [Page],
  Praise: [Praise],
  Question: [Question],
  Poll: [Poll],
}

/** The filters of a list of posts for what somebody has chosen for their home page. Feeds that people muted are left out. */
export function postFiltersOf({
  postTypes,
  feedTypes,
  feedIds,
  membershipStatus,
  subscriptionStatus,
}: PostFilter): Filter[] {
  const lists = {
    feedTypes: feedTypes?.map((type) => (type === 'Channel' ? FeedEnums.FeedSubType.Playlist : type)),
    postTypes: postTypes?.flatMap((group) => typesOfGroup[group] ?? []),
    feedIds,
  }
  const statuses = { membershipStatus, subscriptionStatus }
  return [
    ...Object.entries(statuses).filter(([, status]) => status && status !== 'NotSet'),
    ['IncludeMutedFeeds', false] as const,
    ...Object.entries(lists).filter(([, values]) => values?.length),
  ].map(([key, value]) => ({ key, value }))
}

/** The same for the kinds that people choose in the console: "Post,Page". */
export const typesOfKinds = (kinds: string): string[] =>
  kinds.split(',').flatMap((kind) => (kind === 'Post' ? plainTypes : kind))
