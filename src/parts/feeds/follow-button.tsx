import { Check } from 'lucide-react'
import type { Feed } from '~/data/feeds/feed'
import { Button, type ButtonProps } from '~/kit/buttons/button'
import { Explained } from '~/kit/overlays/tooltip'
import {
  useFeedFollowMutation,
  useFeedUnsubscribeMutation,
  useJoinCommunity,
  useLeaveCommunity,
} from '~/parts/posts/cache/following'
import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { t } from '~/platform/texts/texts'

type Look = Pick<ButtonProps, 'size' | 'category'>

interface FollowProps extends Look {
  feed: Pick<Feed, 'id' | 'subType' | 'subscriptionMode' | 'subscriptionStatus'>
}

/** Follows a channel or a topic. What somebody has to follow stays followed. */
export function FollowButton({ feed, ...look }: FollowProps) {
  const { mutate: follow } = useFeedFollowMutation()
  const { mutate: unfollow } = useFeedUnsubscribeMutation()
  const { id, subscriptionMode, subscriptionStatus } = feed
  const following = t('COMMON.ACTIONS.FOLLOWING', 'Following')
  const texts = isSubType(feed, FeedEnums.FeedSubType.Topic) ? topicTexts() : channelTexts()

  if (subscriptionMode === 'Mandatory') {
    return (
      <Explained text={texts.mandatory}>
        {/* People come here by keyboard too, to read why. The button itself can't have the focus. */}
        <span role="button" aria-disabled="true">
          <Button {...look} icon={Check} disabled>
            {following}
          </Button>
        </span>
      </Explained>
    )
  }
  if (subscriptionStatus !== 'Subscribed') {
    return (
      <Button {...look} onClick={() => follow(id)}>
        {t('COMMON.ACTIONS.FOLLOW', 'Follow')}
      </Button>
    )
  }
  const askAndUnfollow = async () => {
    if (await isSure({ ...texts, confirmLabel: t('COMMON.ACTIONS.UNFOLLOW', 'Stop following') })) unfollow(id)
  }
  return (
    <Button category="secondary" {...look} icon={Check} onClick={askAndUnfollow}>
      {following}
    </Button>
  )
}

const channelTexts = () => ({
  title: t('EMPLOYEEAPP.CHANNELS.SUBSCRIPTIONS.UNFOLLOW_TITLE', 'Stop following this channel?'),
  content: t(
    'EMPLOYEEAPP.CHANNELS.SUBSCRIPTIONS.UNFOLLOW_TEXT',
    'Its news no longer come to you. You can still read it.',
  ),
  mandatory: t('EMPLOYEEAPP.CHANNELS.SUBSCRIPTIONS.MANDATORY_TO_FOLLOW_TEXT', 'Everybody follows this channel.'),
})

const topicTexts = () => ({
  title: t('EMPLOYEEAPP.TOPIC_PAGE.SUBSCRIPTIONS.UNFOLLOW_TITLE', 'Stop following this topic?'),
  content: t(
    'EMPLOYEEAPP.TOPIC_PAGE.SUBSCRIPTIONS.UNFOLLOW_TEXT',
    'Its news no longer come to you. You can still read it.',
  ),
  mandatory: t('EMPLOYEEAPP.TOPIC_PAGE.SUBSCRIPTIONS.MANDATORY_TO_FOLLOW_TEXT', 'Everybody follows this topic.'),
})

interface JoinProps extends Look {
  feed: Pick<Feed, 'id' | 'membershipStatus' | 'membershipRole' | 'membershipMode'>
}

/** Joins a community. Nobody leaves one that they run, or that everybody belongs to. */
export function JoinButton({ feed, ...look }: JoinProps) {
  const { mutate: join } = useJoinCommunity()
  const { mutate: leave } = useLeaveCommunity()
  const { id, membershipStatus = '', membershipRole, membershipMode } = feed
  if (membershipStatus.toLowerCase() !== 'joined') {
    return (
      <Button {...look} onClick={() => join({ communityId: id })}>
        {t('EMPLOYEEAPP.COMMUNITY.ACTIONS.JOIN', 'Join')}
      </Button>
    )
  }
  const askAndLeave = async () => {
    const question = {
      title: t('EMPLOYEEAPP.COMMUNITY.MEMBERSHIP.LEAVE_TITLE', 'Leave this community?'),
      content: t('EMPLOYEEAPP.COMMUNITY.MEMBERSHIP.LEAVE_TEXT', 'Its posts no longer come to you.'),
      confirmLabel: t('EMPLOYEEAPP.COMMUNITY.ACTIONS.LEAVE', 'Leave'),
    }
    if (await isSure(question)) leave({ communityId: id })
  }
  const mustStay = membershipRole === 'Owner' || membershipMode === FeedEnums.MembershipType.Mandatory
  return (
    <Button category="secondary" {...look} icon={Check} disabled={mustStay} onClick={askAndLeave}>
      {t('EMPLOYEEAPP.COMMUNITY.LABELS.JOINED', 'Joined')}
    </Button>
  )
}

const isSubType = ({ subType = '' }: Pick<Feed, 'subType'>, wanted: string) =>
  subType.toLowerCase() === wanted.toLowerCase()

const isSure = ({ title, content, confirmLabel }: { title: string; content: string; confirmLabel: string }) =>
  modalService.confirm({ title, content, confirmLabel, isDestructive: true })
