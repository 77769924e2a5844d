import type { Feed } from '~/data/feeds/feed'
import { isFeedEditor } from '~/data/posts/post-rights'
import { QuickPostBox } from '~/parts/posts/quick-post-box'
import { FeedEnums } from '~/platform/enums/feed-enums'

/** The start of a post, for members of a community and those who run a channel. Topics only gather what others have. */
export function WriteHere({ feed }: { feed: Feed }) {
  const isMember = feed.subType === FeedEnums.FeedSubType.Community && feed.membershipStatus?.toLowerCase() === 'joined'
  const canWrite = feed.subType !== FeedEnums.FeedSubType.Topic && (isMember || isFeedEditor(feed))
  return canWrite && <QuickPostBox publishTo={{ id: feed.id }} publishToReadOnly />
}
