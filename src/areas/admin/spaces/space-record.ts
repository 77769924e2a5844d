import type { Channel } from '~/data/channels/channel'
import { findPicture } from '~/data/channels/channel-picture'
import { feedIconHelper } from '~/data/feeds/feed-icon-helper'
import { type Space, spacesHelper } from '~/data/spaces/spaces-helper'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { feedTint } from '~/parts/feeds/feed-tint'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import type { SpaceView } from './space-views'

/** A space in the directory. */
export type ListedSpace = GridRecord &
  TableRecord & {
    id: string
    name: string
    /** What a card says below the name: its kind where there are several, else how many it reaches. */
    note: string
    record: Channel
  }

export function toSpaceRow(record: Channel, view: SpaceView): ListedSpace {
  const name = record.name.trim() || t('SPACES.LABELS.NAMELESS', 'Untitled page')
  const menu = spacesHelper.getSpacesContextMenu(asSpace(record))
  const note = (view !== 'all' && writeFollowing(record)) || nameOfKind(record)
  return { id: record.id, name, note, record, contextMenu: menu, _ActionMenu: menu && [{ items: menu }] }
}

export const asSpace = ({ id, name, type, permission }: Channel): Space => ({ id, name, type, permission })

const isCommunity = ({ type }: Channel): boolean => String(type) === FeedEnums.FeedSubType.Community

export const nameOfKind = (space: Channel): string =>
  isCommunity(space) ? t('SPACES.KINDS.COMMUNITY', 'Community') : t('SPACES.KINDS.TOPIC', 'Topic')

/** "34 members" of a community, "12 followers" of a topic. */
export function writeFollowing(space: Channel): string | undefined {
  const { memberCount, subscriberCount } = space.additionalInfo ?? {}
  if (isCommunity(space)) return memberCount === undefined ? undefined : itemCount(memberCount, 'member')
  return subscriberCount === undefined ? undefined : itemCount(subscriberCount, 'follower')
}

/** How it is recognised. Signs aren’t pictures: they are painted in its colour. */
export function lookOfSpace(space: Channel) {
  const { additionalInfo, customThumbnailResourceId, updatedAt } = space
  const own = imagePreview(customThumbnailResourceId, 'image-mid', updatedAt)
  const address = own ?? additionalInfo?.icon?.contentUrl ?? ''
  const icon = feedIconHelper.findSingleToneIcon(address)
  return {
    kind: isCommunity(space) ? ('community' as const) : ('topic' as const),
    icon,
    imageSrc: icon ? undefined : findPicture(address),
    tint: feedTint(space),
  }
}

/** In which state it is. Nobody has to be told that a space is there for people. */
export function findStatus({ publishStatus }: Channel): string | undefined {
  const { NotPublished, Scheduled, Expired } = PagesEnums.PublishStatus
  if (publishStatus === NotPublished) return t('SPACES.STATUS.NOT_PUBLISHED', 'Not Published')
  if (publishStatus === Scheduled) return t('SPACES.STATUS.SCHEDULED', 'Scheduled')
  return publishStatus === Expired ? t('SPACES.STATUS.EXPIRED', 'Expired') : undefined
}
