import { observer } from 'mobx-react-lite'
import type { Feed } from '~/data/feeds/feed'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { isFeedFollowingSupported } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'
import { FeedCard, FeedCardSkeleton, timeOfLastPost } from './feed-card'
import { countMembers } from './feed-words'
import * as styles from './followed-feed-card.css'
import { FollowButton, JoinButton } from './follow-button'

interface Props {
  feed: Feed
  groupId?: string
}

/** A feed in a directory: how much there is, since when, and a button to follow it or to join. */
export const FollowedFeedCard = observer(function FollowedFeedCard({ feed, groupId }: Props) {
  return (
    <FeedCard feed={feed} groupId={groupId}>
      <p className={styles.facts}>
        <bdi>{describeFacts(feed)}</bdi>
      </p>
      {hasButton(feed) && (
        <div className={styles.button}>
          {isOf(feed, FeedEnums.FeedSubType.Community) ? (
            <JoinButton feed={feed} size="small" isQuiet fullWidth />
          ) : (
            <FollowButton feed={feed} size="small" isQuiet fullWidth />
          )}
        </div>
      )}
    </FeedCard>
  )
})

export const FollowedFeedCardSkeleton = () => (
  <FeedCardSkeleton>
    <SkeletonText width="60%" className={styles.facts} />
    <div className={styles.button}>
      <Skeleton height={44} borderRadius={22} />
    </div>
  </FeedCardSkeleton>
)

const hasButton = (feed: Feed): boolean =>
  isOf(feed, FeedEnums.FeedSubType.Community) ||
  (feed.type !== FeedEnums.FeedType.ChannelGroup && isFeedFollowingSupported())

/** "6 people · 2 d" */
const describeFacts = (feed: Feed): string => [countContents(feed), timeOfLastPost(feed)].filter(Boolean).join(' · ')

function countContents(feed: Feed): string {
  const { memberCount, channel, metadata } = feed
  if (memberCount !== undefined) return countMembers({ memberCount })
  if (isOf(feed, FeedEnums.FeedSubType.Topic)) {
    const number = channel?.contentCount ?? 0
    return t('EMPLOYEEAPP.TOPIC_PAGE.PAGE_COUNT', '{{number | one: # page | other: # pages}}', { number })
  }
  const number = Number(metadata.find(({ key }) => key === 'totalitems')?.value ?? NaN)
  if (!Number.isFinite(number)) return ''
  return t('EMPLOYEEAPP.CHANNELS.LABELS.POSTS', '{{number | one: # post | other: # posts}}', { number })
}

const isOf = ({ subType = '' }: Feed, wanted: string): boolean => subType.toLowerCase() === wanted.toLowerCase()
