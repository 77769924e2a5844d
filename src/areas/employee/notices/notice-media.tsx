import { ExternalLink } from 'lucide-react'
import { useState } from 'react'
import type { BroadcastContent } from '~/data/broadcasts/broadcast'
import { getContentPreview } from '~/data/library/content-preview'
import { libraryService } from '~/data/library/library-service'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoadedOnce } from '~/kit/layout/use-loaded'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { Lightbox } from '~/kit/media/lightbox'
import { usePicture } from '~/kit/media/use-picture'
import { CardPreview } from '~/parts/embeds/card-preview'
import { type LoadedOnce, loadOnce } from '~/platform/load-once'
import { t } from '~/platform/texts/texts'
import * as styles from './notice-media.css'

type BroadcastMedia = NonNullable<BroadcastContent['media']>[number]

interface ShownMedia {
  id: string
  name: string
  type: string
  url: string
}

/** The media of all notices in a dialog: each is asked for once, and again after a failure. */
export type MediaShelf = (contentId: string) => LoadedOnce<ShownMedia>

export function createMediaShelf(): MediaShelf {
  const known = new Map<string, LoadedOnce<ShownMedia>>()
  return (contentId) => {
    const media = known.get(contentId) ?? loadOnce(() => readMedia(contentId))
    known.set(contentId, media)
    return media
  }
}

async function readMedia(contentId: string): Promise<ShownMedia> {
  // A card may ask who looks at it, which its address then says.
  const [content, preview] = await Promise.all([
    libraryService.getContent(contentId),
    libraryService.getContentPreview(contentId),
  ])
  const { type, url } = await getContentPreview({ ...preview, typeString: content?.type })
  return { id: contentId, name: content?.name ?? '', type, url }
}

interface Props {
  media: BroadcastMedia
  shelf: MediaShelf
}

/** A picture, film, card or page of a notice. What can't be read leaves the small picture that came with the notice. */
export function NoticeMedia({ media: { contentId, thumbnailUrl }, shelf }: Props) {
  const { result: media, hasFailed } = useLoadedOnce(shelf(contentId))
  const smallPicture = thumbnailUrl?.replace('profileName=image-high', 'profileName=image-low')
  if (hasFailed) return smallPicture ? <Picture url={smallPicture} name="" /> : null
  if (!media) return <Skeleton height={220} borderRadius={20} />

  const { type, url, name } = media
  if (type === 'image') return <Picture url={url} previewUrl={smallPicture} name={name} />
  if (type === 'video') {
    return (
      // oxlint-disable-next-line jsx-a11y/media-has-caption -- people's own films have none
      <video className={styles.film} src={url} poster={thumbnailUrl} aria-label={name} controls playsInline />
    )
  }
  if (type === 'card') {
    return (
      <div className={styles.card}>
        <CardPreview content={{ id: media.id, contentUrl: url }} />
      </div>
    )
  }
  return (
    <div className={styles.page}>
      <AuthoredFrame url={url} title={name} className={styles.frame} />
      <Button category="blind" size="small" icon={ExternalLink} href={url} target="_blank" rel="noopener">
        {t('EMPLOYEEAPP.APPS.ACTIONS.OPEN_IN_TAB', 'Open in a new tab')}
      </Button>
    </div>
  )
}

/** Opens large. */
function Picture({ url: address, previewUrl, name }: { url: string; previewUrl?: string; name: string }) {
  const { url, onError, loading } = usePicture(address)
  const [isOpen, setIsOpen] = useState(false)
  if (!url) return null
  return (
    <>
      <button
        type="button"
        className={styles.opener}
        aria-label={name || t('EMPLOYEEAPP.BROADCASTS.ACTIONS.ENLARGE', 'Enlarge the picture')}
        onClick={() => setIsOpen(true)}
      >
        <img className={styles.picture} src={url} alt="" onError={onError} loading={loading} />
      </button>
      <Lightbox
        images={[{ url, previewUrl, caption: name }]}
        index={0}
        onIndexChange={() => {}}
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
      />
    </>
  )
}
