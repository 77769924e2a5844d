import { communityClient } from '~/data/feeds/community-client'
import type { Feed } from '~/data/feeds/feed'
import { feedSubscriptionApiService } from '~/data/feeds/feed-subscription-api-service'
import type { MentionedRecord } from '~/data/mentions/mentioned-record'
import { ovQueryClient } from '~/parts/screens/query-client'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createWishes } from '~/platform/wishes'
import { useAction, type ActionOptions } from './actions'

/*
 * Whether somebody follows a feed, and belongs to a community. Both show at once on the feed's page and on the cards of
 * mentions, and are put back with a message when they fail.
 */

const subscriptions = createWishes<boolean>({
  show(feedId, isFollowing) {
    const subscriptionStatus = isFollowing ? 'Subscribed' : 'NotSubscribed'
    changeFeed(feedId, (feed) => {
      const by = Number(isFollowing) - Number(feed.subscriptionStatus === 'Subscribed')
      return { subscriptionStatus, ...changeCount(feed, 'subscriberCount', by), ...changeCount(feed, 'followers', by) }
    })
    const size = Number(isFollowing) || -1
    ovQueryClient.setQueryData<{ size: number }>(
      ['totalFeedFollowers', feedId],
      (total) => total && { ...total, size: Math.max(0, total.size + size) },
    )
  },
  settled(feedId, isKept) {
    if (!isKept) {
      const text = t('EMPLOYEEAPP.CHANNELS.SUBSCRIPTIONS.ERROR', 'What you follow is as it was. Please try again.')
      notificationHelper.showError(text)
    }
    readFeedAgain(feedId)
  },
})

const memberships = createWishes<boolean>({
  show: (feedId, isMember) =>
    changeFeed(feedId, (feed) => {
      const by = Number(isMember) - Number(feed.membershipStatus === 'Joined')
      const membershipStatus = isMember ? 'Joined' : 'Unjoined'
      return { membershipStatus, ...changeCount(feed, 'memberCount', by), ...changeCount(feed, 'members', by) }
    }),
  settled(feedId, isKept) {
    if (!isKept) {
      const text = t('EMPLOYEEAPP.COMMUNITY.MEMBERSHIP.ERROR', 'Your membership is as it was. Please try again.')
      notificationHelper.showError(text)
    }
    readFeedAgain(feedId)
    void ovQueryClient.invalidateQueries({ queryKey: ['communities'] })
  },
})

/** Follows a channel or a topic. */
export const useFeedFollowMutation = (given?: ActionOptions<string>) =>
  useAction((feedId: string) => setSubscription(feedId, true), given)

/** The same, with how much of it the person hears. */
export const useFeedSubscribeMutation = (given?: ActionOptions<{ feedId: string; level: string }>) =>
  useAction(({ feedId, level }: { feedId: string; level: string }) => setSubscription(feedId, true, level), given)

export const useFeedUnsubscribeMutation = (given?: ActionOptions<string>) =>
  useAction((feedId: string) => setSubscription(feedId, false), given)

export const useJoinCommunity = (given?: ActionOptions<{ communityId: string }>) =>
  useAction(({ communityId }: { communityId: string }) => setMembership(communityId, true), given)

export const useLeaveCommunity = (given?: ActionOptions<{ communityId: string }>) =>
  useAction(({ communityId }: { communityId: string }) => setMembership(communityId, false), given)

const setSubscription = (feedId: string, wanted: boolean, level?: string) =>
  subscriptions.wish(feedId, {
    had: !wanted,
    wanted,
    send: (isFollowing) =>
      isFollowing
        ? feedSubscriptionApiService.subscribe(feedId, level)
        : feedSubscriptionApiService.unsubscribe(feedId),
  })

const setMembership = (communityId: string, wanted: boolean) =>
  memberships.wish(communityId, {
    had: !wanted,
    wanted,
    send: (isMember) => (isMember ? communityClient.join(communityId) : communityClient.leave(communityId)),
  })

type FollowedRecord = Partial<Feed & MentionedRecord>

/** Changes only what is there: a feed of which nobody has read anything stays unread. */
function changeFeed(feedId: string, change: (feed: FollowedRecord) => Partial<FollowedRecord>): void {
  const update = (feed: unknown) => (isRecord(feed) && feed.id === feedId ? { ...feed, ...change(feed) } : feed)
  for (const name of ['feed', 'topics', 'mention']) {
    // Mentions have ids of their own.
    const queryKey = name === 'mention' ? [name] : [name, feedId]
    ovQueryClient.setQueriesData({ queryKey }, update)
  }
}

type Count = 'subscriberCount' | 'memberCount' | 'followers' | 'members'

function changeCount(feed: FollowedRecord, name: Count, by: number): Partial<FollowedRecord> {
  const count = feed[name]
  return count === undefined ? {} : { [name]: Math.max(0, count + by) }
}

function readFeedAgain(feedId: string): void {
  void ovQueryClient.invalidateQueries({ queryKey: ['feed', feedId] })
  void ovQueryClient.invalidateQueries({ queryKey: ['mention'] })
}
