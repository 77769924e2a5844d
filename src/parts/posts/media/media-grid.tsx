import { Film, Image, Play } from 'lucide-react'
import { useMemo, useState } from 'react'
import type { PostMedia } from '~/data/posts/post-media'
import { Icon } from '~/kit/icons/icon'
import { Lightbox } from '~/kit/media/lightbox'
import { usePicture } from '~/kit/media/use-picture'
import { t } from '~/platform/texts/texts'
import * as styles from './media-grid.css'
import { useMediaViews } from './use-media-views'

interface Props {
  postId: string
  medias: PostMedia[]
}

const mostTiles = 5

/** The pictures and films of a post. They open large, also those that have no tile. */
export function MediaGrid({ postId, medias }: Props) {
  const { look, play } = useMediaViews(postId)
  const [isOpen, setIsOpen] = useState(false)
  const [index, setIndex] = useState(0)
  const images = useMemo(() => medias.map(toLightbox), [medias])
  const more = medias.length - mostTiles
  if (medias.length === 0) return null

  const show = (place: number) => {
    setIndex(place)
    look(medias[place]?.id)
  }
  const open = (place: number) => {
    show(place)
    setIsOpen(true)
  }
  const close = () => {
    look()
    setIsOpen(false)
  }
  return (
    <>
      <ul className={styles.grid} data-count={Math.min(medias.length, mostTiles)}>
        {medias.slice(0, mostTiles).map((media, place) => (
          <li key={media.id} className={styles.item}>
            <Tile media={media} label={describe(media, place, medias.length)} onClick={() => open(place)} />
            {more > 0 && place === mostTiles - 1 && (
              <button
                type="button"
                className={styles.more}
                aria-label={t('EMPLOYEEAPP.POSTS.LABELS.MORE_MEDIA', '{{count}} more', { count: more })}
                onClick={() => open(mostTiles)}
              >
                +{more}
              </button>
            )}
          </li>
        ))}
      </ul>
      <Lightbox images={images} index={index} onIndexChange={show} isOpen={isOpen} onClose={close} onPlayed={play} />
    </>
  )
}

function Tile({ media, label, onClick }: { media: PostMedia; label: string; onClick(): void }) {
  const { url, onError, loading } = usePicture(media.thumbnailUrl)
  const isFilm = media.type === 'Video'
  return (
    <button type="button" className={styles.tile} aria-label={label} onClick={onClick}>
      {url && <img className={styles.picture} src={url} onError={onError} loading={loading} alt="" draggable={false} />}
      {isFilm ? (
        <span className={styles.play}>
          <Icon path={url ? Play : Film} size={24} />
        </span>
      ) : (
        !url && <Icon path={Image} size={32} className={styles.missing} />
      )}
    </button>
  )
}

const toLightbox = ({ url, thumbnailUrl, name, type }: PostMedia) => ({
  url,
  previewUrl: thumbnailUrl,
  caption: name,
  isFilm: type === 'Video',
})

function describe({ name, type }: PostMedia, place: number, total: number): string {
  if (name) return name
  const position = { number: place + 1, total }
  return type === 'Video'
    ? t('EMPLOYEEAPP.POSTS.LABELS.FILM_OF', 'Video, {{number}} of {{total}}', position)
    : t('EMPLOYEEAPP.POSTS.LABELS.PICTURE_OF', 'Picture, {{number}} of {{total}}', position)
}
