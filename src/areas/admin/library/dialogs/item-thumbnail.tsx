import type { LibraryItem } from '~/data/library/library'
import { Thumbnail } from '~/kit/media/thumbnail'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { lookOf } from '~/parts/library/content-kinds'

/** The small picture of a content; a folder has a sign. */
export function ItemThumbnail({ item, size = 44 }: { item: LibraryItem; size?: number }) {
  if (item._dtoType === 'libraryFolder') return <Thumbnail kind="folder" size={size} />
  const picture = imagePreview(item.id, RAZEnums.ImageProfile.Small, item.updatedAt)
  return <Thumbnail imageSrc={picture} kind={lookOf(item).standIn} size={size} />
}
