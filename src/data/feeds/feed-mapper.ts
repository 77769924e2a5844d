import { FeedEnums } from '~/platform/enums/feed-enums'
import { withoutNulls } from '~/platform/records'
import type { Feed, FeedContributor, FeedMember, ServerFeed, ServerFeedMember } from './feed'

export const feedMapper = {
  mapFeed(sent: ServerFeed): Feed {
    const feed = withoutNulls(sent)
    // Most feeds are channels.
    const type = feed.type ?? FeedEnums.FeedType.Channel
    return { ...feed, type, metadata: feed.metadata ?? [], postTypes: feed.postTypes ?? [] }
  },

  mapMember: (sent: ServerFeedMember): FeedMember => Object.assign(sent, { sources: sent.sources ?? [] }),

  mapContributor: ({ id, displayName, role, user }: ServerFeedMember): FeedContributor => ({
    id,
    displayName,
    ...(role && { role }),
    ...(user && { user }),
  }),
}
