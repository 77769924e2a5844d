import { Check, LogOut, UserPlus } from 'lucide-react'
import { communityApiService } from '~/data/feeds/community-api-service'
import type { Feed } from '~/data/feeds/feed'
import { Button, type ButtonProps } from '~/kit/buttons/button'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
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
import { notificationHelper } from '~/platform/toasts'

interface Look extends Pick<ButtonProps, 'size' | 'category' | 'fullWidth'> {
  /** One of many on the page. */
  isQuiet?: boolean
}

interface FollowProps extends Look {
  feed: Pick<Feed, 'id' | 'subType' | 'subscriptionMode' | 'subscriptionStatus'>
}

/** Follows a channel or a topic. What somebody has to follow stays followed. */
export function FollowButton({ feed, ...given }: FollowProps) {
  const { mutate: follow } = useFeedFollowMutation()
  const { mutate: unfollow } = useFeedUnsubscribeMutation()
  const { id, subscriptionMode, subscriptionStatus } = feed
  const look = lookOf(given, subscriptionMode === 'Mandatory' || subscriptionStatus === 'Subscribed')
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
    <Button {...look} icon={Check} onClick={askAndUnfollow}>
      {following}
    </Button>
  )
}

const channelTexts = () => ({
  title: t('EMPLOYEEAPP.CHANNELS.SUBSCRIPTIONS.UNFOLLOW_TITLE', 'Stop following this channel?'),
  content: t(
    'EMPLOYEEAPP.CHANNELS.SUBSCRIPTIONS.UNFOLLOW_TEXT',
    'Its news no longer comes to you. You can still read it.',
  ),
  mandatory: t('EMPLOYEEAPP.CHANNELS.SUBSCRIPTIONS.MANDATORY_TO_FOLLOW_TEXT', 'Everybody follows this channel.'),
})

const topicTexts = () => ({
  title: t('EMPLOYEEAPP.TOPIC_PAGE.SUBSCRIPTIONS.UNFOLLOW_TITLE', 'Stop following this topic?'),
  content: t(
    'EMPLOYEEAPP.TOPIC_PAGE.SUBSCRIPTIONS.UNFOLLOW_TEXT',
    'Its news no longer comes to you. You can still read it.',
  ),
  mandatory: t('EMPLOYEEAPP.TOPIC_PAGE.SUBSCRIPTIONS.MANDATORY_TO_FOLLOW_TEXT', 'Everybody follows this topic.'),
})

interface JoinProps extends Look {
  feed: Pick<Feed, 'id' | 'membershipStatus' | 'membershipRole' | 'membershipMode' | 'privacyType'> & { name?: string }
}

/** Joins a community. Whoever belongs to it invites others there, or leaves, unless they run it or everybody belongs to it. */
export function JoinButton({ feed, ...given }: JoinProps) {
  const { mutate: join } = useJoinCommunity()
  const { mutate: leave } = useLeaveCommunity()
  const { id, name = '', membershipStatus = '' } = feed
  const isMember = membershipStatus.toLowerCase() === 'joined'
  const look = lookOf(given, isMember)
  // Not all servers say with a feed who has to stay, and whom it is for.
  const readMembership = async (): Promise<JoinProps['feed']> =>
    feed.membershipMode ? feed : communityApiService.getCommunity(id).catch(() => feed)
  const invite = async () => {
    const { privacyType } = await readMembership()
    await modalService.ask({
      component: 'feedInviteModal',
      resolve: { feed: { id, name, subType: FeedEnums.FeedSubType.Community, privacyType } },
    })
  }
  const askAndLeave = async () => {
    const { privacyType, ...membership } = await readMembership()
    const reason = whyNobodyLeaves(membership)
    if (reason) return void notificationHelper.showWarning(reason)
    const question = {
      title: t('EMPLOYEEAPP.COMMUNITY.MEMBERSHIP.LEAVE_TITLE', 'Leave this community?'),
      content:
        privacyType === 'Private'
          ? t(
              'EMPLOYEEAPP.COMMUNITY.MEMBERSHIP.LEAVE_PRIVATE_TEXT',
              'You no longer see what is written there, and come back only when somebody invites you.',
            )
          : t('EMPLOYEEAPP.COMMUNITY.MEMBERSHIP.LEAVE_TEXT', 'Its posts no longer come to you.'),
      confirmLabel: t('EMPLOYEEAPP.COMMUNITY.ACTIONS.LEAVE', 'Leave'),
    }
    if (await isSure(question)) leave({ communityId: id })
  }
  const reasonToStay = whyNobodyLeaves(feed)
  return (
    <LazyMenu
      title={name}
      align="end"
      items={[
        {
          value: 'invite',
          label: t('EMPLOYEEAPP.COMMUNITY.ACTIONS.INVITE_COLLEAGUES', 'Invite colleagues'),
          icon: UserPlus,
        },
        {
          value: 'leave',
          label: t('EMPLOYEEAPP.COMMUNITY.ACTIONS.LEAVE', 'Leave'),
          hint: reasonToStay,
          icon: LogOut,
          isNegative: true,
          isDisabled: reasonToStay !== undefined,
        },
      ]}
      onAction={(action) => void (action === 'invite' ? invite() : askAndLeave())}
      // One button for both, so that it keeps the focus.
      renderButton={(trigger) =>
        isMember ? (
          <Button {...look} {...trigger} icon={Check} dropdown>
            {t('EMPLOYEEAPP.COMMUNITY.LABELS.JOINED', 'Joined')}
          </Button>
        ) : (
          <Button {...look} ref={trigger.ref} onClick={() => join({ communityId: id })}>
            {t('EMPLOYEEAPP.COMMUNITY.ACTIONS.JOIN', 'Join')}
          </Button>
        )
      }
    />
  )
}

function whyNobodyLeaves({ membershipMode, membershipRole }: JoinProps['feed']): string | undefined {
  if (membershipMode === FeedEnums.MembershipType.Mandatory)
    return t('EMPLOYEEAPP.COMMUNITY.MEMBERSHIP.MANDATORY_MEMBER_TEXT', 'Everybody belongs to this community.')
  if (membershipRole === 'Owner')
    return t('EMPLOYEEAPP.COMMUNITY.MEMBERSHIP.MANDATORY_OWNER_TEXT', 'You run this community.')
  return undefined
}

/** What somebody has done already is quieter than what they can do. */
const lookOf = ({ isQuiet = false, ...look }: Look, isDone: boolean): ButtonProps => ({
  category: isDone ? (isQuiet ? 'blind' : 'secondary') : isQuiet ? 'secondary' : 'primary',
  ...look,
})

const isSubType = ({ subType = '' }: Pick<Feed, 'subType'>, wanted: string) =>
  subType.toLowerCase() === wanted.toLowerCase()

const isSure = ({ title, content, confirmLabel }: { title: string; content: string; confirmLabel: string }) =>
  modalService.confirm({ title, content, confirmLabel, isDestructive: true })
