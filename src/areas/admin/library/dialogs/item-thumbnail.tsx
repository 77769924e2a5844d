import type { LibraryItem } from '~/data/library/library-actions'
import { translateContentType } from '~/data/library/labels'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'

/** The small picture of a content; a folder has a sign. */
export function ItemThumbnail({ item, size = 44 }: { item: LibraryItem; size?: number }) {
  if (item._dtoType === 'libraryFolder') return <Thumbnail kind="folder" size={size} />
  const kind = standIns[translateContentType(item.type).stringValue] ?? 'document'
  const picture = imagePreview(item.id, RAZEnums.ImageProfile.Small, item.updatedAt)
  return <Thumbnail imageSrc={picture} kind={kind} size={size} />
}

const standIns: Record<string, StandIn> = {
  image: 'image',
  card: 'image',
  video: 'video',
  audio: 'audio',
  web: 'page',
  external: 'page',
  'html text': 'page',
}
