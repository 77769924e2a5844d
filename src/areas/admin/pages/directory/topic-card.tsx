import { findPicture } from '~/data/channels/channel-picture'
import { feedIconHelper } from '~/data/feeds/feed-icon-helper'
import type { Topic } from '~/data/feeds/topic'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import { feedTint } from '~/parts/feeds/feed-tint'
import { RecordCard } from '~/parts/records/record-card'
import { imagePreview } from '~/platform/requests/media-addresses'

/** A topic in the directory. */
export type ListedTopic = GridRecord & { id: string; name: string; topic: Topic }

/** A topic by its banner, or by its sign and colour. */
export const PagesCardTopic = ({ item: { name, topic } }: { item: ListedTopic }) => {
  const { banner, thumbnailURL = '', customThumbnailResourceId, updatedAt, category } = topic
  const picture = imagePreview(banner?.contentId ?? customThumbnailResourceId, 'image-mid', updatedAt)
  const icon = feedIconHelper.findSingleToneIcon(thumbnailURL)
  return (
    <RecordCard
      kind="topic"
      imageSrc={picture ?? (icon ? undefined : findPicture(thumbnailURL))}
      icon={icon}
      tint={feedTint(topic)}
      name={name}
      note={category?.name}
    />
  )
}
