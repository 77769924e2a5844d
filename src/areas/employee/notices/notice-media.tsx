import type { BroadcastContent } from '~/data/broadcasts/broadcast'
import type { Content } from '~/data/library/content'
import { libraryService } from '~/data/library/library-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoadedOnce } from '~/kit/layout/use-loaded'
import { ShownContent } from '~/parts/library/preview/shown-content'
import { type LoadedOnce, loadOnce } from '~/platform/load-once'

type BroadcastMedia = NonNullable<BroadcastContent['media']>[number]

/** The media of all notices in a dialog: each is asked for once, and again after a failure. */
export type MediaShelf = (contentId: string) => LoadedOnce<Content | null>

export function createMediaShelf(): MediaShelf {
  const known = new Map<string, LoadedOnce<Content | null>>()
  return (contentId) => {
    const content = known.get(contentId) ?? loadOnce(() => libraryService.getContent(contentId))
    known.set(contentId, content)
    return content
  }
}

interface Props {
  media: BroadcastMedia
  /** Of the notice. */
  title: string
  shelf: MediaShelf
}

/** A picture, film, card or page of a notice. One that can't be read is shown as far as the notice itself knows it. */
export function NoticeMedia({ media, title, shelf }: Props) {
  const { result: content, hasFailed } = useLoadedOnce(shelf(media.contentId))
  if (content === undefined && !hasFailed) return <Skeleton height={240} borderRadius={20} />
  return <ShownContent content={content ?? describe(media, title)} />
}

function describe({ contentId, contentType, thumbnailUrl }: BroadcastMedia, name: string) {
  const isUnknown = !contentType || contentType === 'Undefined'
  return {
    id: contentId,
    name,
    typeString: isUnknown ? 'image' : contentType,
    thumbnailUrl: thumbnailUrl?.replace('profileName=image-high', 'profileName=image-low'),
  }
}
