import { ChartColumn, Settings } from 'lucide-react'
import type { Feed } from '~/data/feeds/feed'
import { canOpenFeedSettings, openFeedSettings } from '~/data/feeds/feed-settings'
import { isFeedPublisher } from '~/data/posts/post-rights'
import { IconButton } from '~/kit/buttons/icon-button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { HeroCard } from '~/kit/layout/hero-card'
import { usePicture } from '~/kit/media/use-picture'
import { useCommunity } from '~/parts/communities/community-queries'
import { FollowButton, JoinButton } from '~/parts/feeds/follow-button'
import { countMembers } from '~/parts/feeds/feed-words'
import { useTopic } from '~/parts/feeds/topic-queries'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { imagePreview } from '~/platform/requests/media-addresses'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { InvitationAnswers, useMyInvitation, youAreInvited } from './community-invitation'
import * as styles from './feed-header.css'

interface Props {
  feed: Feed
  /** Somebody may have changed it. */
  onChange(): void
}

/** What the feed is, how many people read it, and whether one is among them. */
export function FeedHeader({ feed, onChange }: Props) {
  const picture = usePicture(bannerOf(feed))
  const isCommunity = feed.subType === FeedEnums.FeedSubType.Community
  const isMember = feed.membershipStatus?.toLowerCase() === 'joined'
  const { invitation } = useMyInvitation(feed.id, isCommunity && !isMember)
  const maySettle = useMaySettle(feed)
  return (
    <HeroCard headingTag="h1" title={feed.name} lead={feed.description} imageSrc={picture.url}>
      <span className={styles.people}>
        {invitation ? youAreInvited() : isCommunity ? countMembers(feed) : countFollowers(feed)}
      </span>
      <span className={styles.actions}>
        {invitation ? (
          <InvitationAnswers communityId={feed.id} invitationId={invitation.id} category="onDeep" />
        ) : isCommunity ? (
          <JoinButton feed={feed} category="onDeep" />
        ) : (
          <FollowButton feed={feed} category="onDeep" />
        )}
        {isFeedPublisher(feed) && (
          <IconButton
            category="overlay"
            icon={ChartColumn}
            iconA11yMessage={t('EMPLOYEEAPP.ANALYTICS.TITLE', 'Insights')}
            href={routerService.getHref('browse.insights', { feedid: feed.id }) ?? undefined}
          />
        )}
        {maySettle && (
          <IconButton
            category="overlay"
            icon={Settings}
            iconA11yMessage={t('COMMON.LABELS.SETTINGS', 'Settings')}
            onClick={() => void openFeedSettings(feed).then(onChange)}
          />
        )}
      </span>
    </HeroCard>
  )
}

/** Whoever administers the channels of a place has its communities and topics, too. Only these say where they belong. */
function useMaySettle(feed: Feed): boolean {
  const isRunning = canOpenFeedSettings(feed)
  const askedId = !isRunning && permissionHelper.isChannelManagerAdmin('*') ? feed.id : ''
  const { data: topic } = useTopic(feed.subType === Topic ? askedId : '')
  const { data: community } = useCommunity(feed.subType === Community ? askedId : '')
  return isRunning || permissionHelper.canWrite((topic ?? community)?.permission)
}

const { Community, Topic } = FeedEnums.FeedSubType

export const FeedHeaderSkeleton = () => (
  <div className={styles.skeleton}>
    <Skeleton height="100%" borderRadius={28} />
  </div>
)

const bannerOf = ({ banner, customThumbnailResourceId, channel, updatedAt }: Feed): string | undefined =>
  imagePreview(
    banner?.contentId ??
      customThumbnailResourceId ??
      channel?.customThumbnailResourceId ??
      channel?.thumbnailResourceId,
    'image-high',
    updatedAt,
  )

function countFollowers({ subscriberCount: number = 0 }: Feed): string {
  if (number === 0) return t('EMPLOYEEAPP.CHANNELS.LABELS.NO_FOLLOWERS', 'Nobody follows it yet')
  return t('EMPLOYEEAPP.CHANNELS.LABELS.FOLLOWERS', '{{number | one: # person follows | other: # people follow}} it', {
    number,
  })
}
