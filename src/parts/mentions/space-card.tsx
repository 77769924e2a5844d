import { Globe, Lock, Users } from 'lucide-react'
import type { MentionedRecord } from '~/data/mentions/mentioned-record'
import { Icon } from '~/kit/icons/icon'
import { Thumbnail } from '~/kit/media/thumbnail'
import { FollowButton, JoinButton } from '~/parts/feeds/follow-button'
import { feedTint } from '~/parts/feeds/feed-tint'
import { getContentPreviewUrl } from '~/platform/requests/media-addresses'
import { ovuiQuantity } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { CardCover, CardTitle } from './article-cards'
import * as styles from './mentions.css'

interface Props {
  space: MentionedRecord
  spaceHref: string | null
}

/** A channel, topic or community, to follow or to join from inside the text. */
export function MentionSpaceCard({ space, spaceHref }: Props) {
  const { id, name, icon, privacyType, followers = 0, members = 0, posts = 0 } = space
  const kind = kindOf(space)
  const tint = feedTint(space)
  const isCommunity = kind === 'community'
  const isPrivate = privacyType === 'Private'
  const count = isCommunity ? members : followers
  const kinds = {
    channel: t('COMMON.RESOURCES.CHANNEL', 'Channel'),
    topic: t('COMMON.RESOURCES.TOPIC', 'Topic'),
    community: isPrivate
      ? t('EMPLOYEEAPP.MENTIONS.PRIVATE_COMMUNITY', 'Private community')
      : t('EMPLOYEEAPP.MENTIONS.PUBLIC_COMMUNITY', 'Public community'),
  }
  const people = isCommunity
    ? t('EMPLOYEEAPP.MENTIONS.MEMBERS', '{{count | one: Member | other: Members}}', { count })
    : t('EMPLOYEEAPP.MENTIONS.FOLLOWERS', '{{count | one: Follower | other: Followers}}', { count })
  return (
    <article aria-label={name} style={{ '--tint': tint }}>
      {kind !== 'channel' && <CardCover url={pictureOf(space)} seed={id} color={tint} />}
      <div className={styles.words}>
        <div className={styles.spaceTop}>
          <Thumbnail imageSrc={icon?.contentUrl} kind={kind} iconColor={tint} size={64} />
          {isCommunity ? <JoinButton feed={space} size="small" /> : <FollowButton feed={toFeed(space)} size="small" />}
        </div>
        <CardTitle title={name} href={spaceHref} />
        <p className={styles.detail}>
          <Icon path={isCommunity ? Users : isPrivate ? Lock : Globe} size={16} /> {kinds[kind]}
        </p>
        <p className={styles.detail}>
          <b>{ovuiQuantity(count)}</b> {people} <b>{ovuiQuantity(posts)}</b>{' '}
          {t('EMPLOYEEAPP.MENTIONS.POSTS', '{{count | one: Post | other: Posts}}', { count: posts })}
        </p>
      </div>
    </article>
  )
}

/** Mentions say in one field whether somebody follows, and whether they have to. */
const toFeed = ({
  id,
  spaceType,
  subscriptionStatus,
}: MentionedRecord): Parameters<typeof FollowButton>[0]['feed'] => ({
  id,
  subType: spaceType,
  ...(subscriptionStatus === 'Mandatory' && { subscriptionMode: 'Mandatory' }),
  subscriptionStatus: subscriptionStatus === 'Subscribed' ? 'Subscribed' : 'NotSubscribed',
})

const kindOf = ({ spaceType = '' }: MentionedRecord) => {
  const name = spaceType.toLowerCase()
  return name === 'community' || name === 'topic' ? name : 'channel'
}

const pictureOf = (space: MentionedRecord) => {
  const { banner, customThumbnailResourceId, thumbnailResourceId } = space
  const id = kindOf(space) === 'community' ? banner?.contentId : customThumbnailResourceId || thumbnailResourceId
  return id ? getContentPreviewUrl(id, 'Low') : undefined
}
