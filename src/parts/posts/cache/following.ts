import { communityClient } from '~/data/feeds/community-client'
import { feedSubscriptionApiService } from '~/data/feeds/feed-subscription-api-service'
import { findFollowingChanges, type FollowingChange, followingEvents } from '~/data/feeds/following'
import { ovQueryClient } from '~/parts/screens/query-client'
import { isRecord } from '~/platform/records'
import { isForbidden } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createWishes } from '~/platform/wishes'
import { useAction, type ActionOptions } from './actions'

/*
 * Whether somebody follows a feed, and belongs to a community. Both show at once on the feed's page, on its cards in lists
 * and on those of mentions, and are put back with a message when they fail.
 */

const subscriptions = createWishes<boolean>({
  show(feedId, isFollowing) {
    tell({ feedId, isFollowing })
    const size = Number(isFollowing) || -1
    ovQueryClient.setQueryData<{ size: number }>(
      ['totalFeedFollowers', feedId],
      (total) => total && { ...total, size: Math.max(0, total.size + size) },
    )
  },
  settled(feedId, isKept, _, isFollowing) {
    tell({ feedId, isFollowing })
    if (!isKept) {
      const text = t('EMPLOYEEAPP.CHANNELS.SUBSCRIPTIONS.ERROR', 'What you follow is as it was. Please try again.')
      notificationHelper.showError(text)
    }
    readFeedAgain(feedId)
  },
})

const memberships = createWishes<boolean>({
  show: (feedId, isMember) => tell({ feedId, isMember }),
  settled(feedId, isKept, failure, isMember) {
    tell({ feedId, isMember })
    if (!isKept) {
      const text =
        isForbidden(failure) && !isMember
          ? t('EMPLOYEEAPP.COMMUNITY.MEMBERSHIP.INVITED_ONLY', 'Only people who are invited can join it.')
          : t('EMPLOYEEAPP.COMMUNITY.MEMBERSHIP.ERROR', 'Your membership is as it was. Please try again.')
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

/** Changes what is there: a feed of which nobody has read anything stays unread. */
function tell(change: FollowingChange): void {
  const { feedId } = change
  const update = (feed: unknown) =>
    isRecord(feed) && feed.id === feedId ? { ...feed, ...findFollowingChanges(feed, change) } : feed
  for (const name of ['feed', 'topics', 'mention']) {
    // Mentions have ids of their own.
    const queryKey = name === 'mention' ? [name] : [name, feedId]
    ovQueryClient.setQueriesData({ queryKey }, update)
  }
  followingEvents.fireEvent(change)
}

function readFeedAgain(feedId: string): void {
  void ovQueryClient.invalidateQueries({ queryKey: ['feed', feedId] })
  void ovQueryClient.invalidateQueries({ queryKey: ['mention'] })
}
