import type { MentionedRecord } from '~/data/mentions/mentioned-record'
import { createDomainEvents } from '~/platform/domain-events'
import type { Feed } from './feed'

/** That the signed-in person follows a feed or belongs to it from now on, or no longer does. */
export interface FollowingChange {
  feedId: string
  isFollowing?: boolean
  isMember?: boolean
}

/**
 * Told as soon as somebody taps, when the server refuses, and once more at the end, for lists that were read meanwhile.
 */
export const followingEvents = createDomainEvents<FollowingChange>()

/** A feed, or what a mention says of one. */
type FollowedRecord = Partial<Feed & MentionedRecord>

/** What a change makes of a record; its counts move along. Made twice, it changes nothing more. */
export function findFollowingChanges(
  feed: FollowedRecord,
  { isFollowing, isMember }: FollowingChange,
): Partial<FollowedRecord> {
  const followers = Number(isFollowing) - Number(feed.subscriptionStatus === 'Subscribed')
  const members = Number(isMember) - Number(feed.membershipStatus?.toLowerCase() === 'joined')
  return {
    ...(isFollowing !== undefined && {
      subscriptionStatus: isFollowing ? 'Subscribed' : 'NotSubscribed',
      ...changeCount(feed, 'subscriberCount', followers),
      ...changeCount(feed, 'followers', followers),
    }),
    ...(isMember !== undefined && {
      membershipStatus: isMember ? 'Joined' : 'Unjoined',
      ...changeCount(feed, 'memberCount', members),
      ...changeCount(feed, 'members', members),
    }),
  }
}

type Count = 'subscriberCount' | 'memberCount' | 'followers' | 'members'

function changeCount(feed: FollowedRecord, name: Count, by: number): Partial<FollowedRecord> {
  const count = feed[name]
  return count === undefined ? {} : { [name]: Math.max(0, count + by) }
}
