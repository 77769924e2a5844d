import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { Feed } from '~/data/feeds/feed'
import { getFeedState } from '~/data/posts/post-links'
import { MaybeLink } from '~/kit/buttons/maybe-link'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { ListItem } from '~/kit/lists/items/list-item'
import { TintLabel } from '~/kit/media/badges'
import { PictureFrame } from '~/kit/media/picture-frame'
import { Thumbnail, type StandIn } from '~/kit/media/thumbnail'
import { cardLink } from '~/kit/styles/surfaces.css'
import { cutOffAfterTwo, text } from '~/kit/styles/text.css'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import * as styles from './feed-card.css'
import { feedSign } from './feed-sign'
import { feedTint } from './feed-tint'

interface Props {
  feed: Feed
  /** The group in which somebody finds a channel, or "channels" for the list of all. */
  groupId?: string
  /** Below its name. */
  children?: ReactNode
}

/** A channel, a group of channels, a topic or a community, with its picture. It leads there once there is a screen. */
export const FeedCard = observer(function FeedCard({ feed, groupId, children }: Props) {
  const { standIn, label } = describeKind(feed)
  const tint = feedTint(feed)
  return (
    <article className={styles.tile} style={{ '--tint': tint }}>
      <PictureFrame imageSrc={pictureOf(feed)} kind={standIn} icon={feedSign(feed)} className={styles.picture} />
      <div className={styles.words}>
        <TintLabel tint={tint}>{label}</TintLabel>
        <h3 className={`${text.heading5} ${cutOffAfterTwo}`} dir="auto">
          <MaybeLink href={hrefOf(feed, groupId)} className={cardLink}>
            {feed.name}
          </MaybeLink>
        </h3>
        {children}
      </div>
    </article>
  )
})

/** The same as a row of a list on a card. */
export const FeedRow = observer(function FeedRow({ feed }: { feed: Feed }) {
  const { standIn, label } = describeKind(feed)
  const lastPost = timeOfLastPost(feed)
  return (
    <MaybeLink href={hrefOf(feed)} className={styles.row}>
      <ListItem title={feed.name} subtitle={lastPost ? `${label} · ${lastPost}` : label}>
        <Thumbnail
          imageSrc={pictureOf(feed)}
          kind={standIn}
          iconPath={feedSign(feed)}
          iconColor={feedTint(feed)}
          size={48}
        />
      </ListItem>
    </MaybeLink>
  )
})

export const FeedRowSkeleton = () => (
  <ListItem title={<SkeletonText width="60%" />} subtitle={<SkeletonText width="40%" />}>
    <Skeleton width={48} height={48} borderRadius={12} />
  </ListItem>
)

export const FeedCardSkeleton = ({ children }: Pick<Props, 'children'>) => (
  <div className={styles.tile}>
    <Skeleton height={128} borderRadius={20} />
    <div className={styles.words}>
      <SkeletonText width="40%" />
      <SkeletonText width="80%" className={text.heading5} />
      {children}
    </div>
  </div>
)

export const timeOfLastPost = ({ contentLastPublishedAt }: Feed): string =>
  timeago(contentLastPublishedAt, { useAbbreviation: true, includeAgo: false })

const pictureOf = ({ customThumbnailResourceId, channel, channelGroup, icon, updatedAt }: Feed): string | undefined =>
  imagePreview(
    customThumbnailResourceId ?? channel?.customThumbnailResourceId ?? channel?.thumbnailResourceId ?? icon?.contentId,
    'image-mid',
    updatedAt,
  ) ??
  channel?.thumbnailURL ??
  channelGroup?.backgroundURL

function hrefOf(feed: Feed, groupId?: string): string | null {
  if (feed.type === FeedEnums.FeedType.ChannelGroup) return routerService.getHref('browse.group', { cgid: feed.id })
  const target = getFeedState(feed, { groupId })
  return target && routerService.getHrefOf(target)
}

function describeKind({ type, subType }: Feed): { standIn: StandIn; label: string } {
  const kinds: Record<string, { standIn: StandIn; label: string }> = {
    playlist: { standIn: 'channel', label: t('COMMON.RESOURCES.CHANNEL', 'Channel') },
    community: { standIn: 'community', label: t('COMMON.RESOURCES.COMMUNITY', 'Community') },
    topic: { standIn: 'topic', label: t('COMMON.RESOURCES.TOPIC', 'Topic') },
    channelgroup: { standIn: 'channel-group', label: t('COMMON.RESOURCES.CHANNEL_GROUP', 'Channel group') },
  }
  const name = subType || type
  return kinds[name.toLowerCase().replace(' ', '')] ?? { standIn: 'channel', label: name }
}
