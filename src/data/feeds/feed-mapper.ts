import { FeedEnums } from '~/platform/enums/feed-enums'
import type { Feed, FeedContributor, FeedMember, ServerFeed, ServerFeedMember } from './feed'

export const feedMapper = {
  mapFeed: (sent: ServerFeed): Feed => ({
    ...sent,
    // Most feeds are channels.
    type: sent.type ?? FeedEnums.FeedType.Channel,
    metadata: sent.metadata ?? [],
    postTypes: sent.postTypes ?? [],
  }),

  mapMember: (sent: ServerFeedMember): FeedMember => Object.assign(sent, { sources: sent.sources ?? [] }),

  mapContributor: ({ id, displayName, role, user }: ServerFeedMember): FeedContributor => ({
    id,
    displayName,
    ...(role && { role }),
    ...(user && { user }),
  }),
}
