import { ChevronLeft, ChevronRight, ImageOff, X } from 'lucide-react'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Spinner } from '~/kit/feedback/spinner'
import { Icon } from '~/kit/icons/icon'
import { OverlayLayer } from '~/kit/overlays/dialog-host'
import { useTranslations } from '~/kit/translations'
import type { LightboxImage, LightboxProps } from './lightbox'
import { sharePlayed } from './share-played'
import * as styles from './lightbox-viewer.css'

export function LightboxViewer({ isOpen, onClose, ...pictures }: LightboxProps) {
  const { translate } = useTranslations()
  return (
    <OverlayLayer
      isOpen={isOpen}
      onLeave={onClose}
      size="full"
      aria-label={translate('Pictures')}
      className={styles.viewer}
    >
      <Pictures {...pictures} onClose={onClose} />
    </OverlayLayer>
  )
}

function Pictures({ images, index, onIndexChange, onClose, onPlayed }: Omit<LightboxProps, 'isOpen'>) {
  const { translate } = useTranslations()
  const { strip, reportPlace } = usePlace(index, onIndexChange)
  // After the last comes the first.
  const step = (by: number) => onIndexChange((index + by + images.length) % images.length)

  const stepWithArrows = (event: KeyboardEvent<HTMLElement>) => {
    const forward = document.dir === 'rtl' ? 'ArrowLeft' : 'ArrowRight'
    if (images.length < 2 || !['ArrowLeft', 'ArrowRight'].includes(event.key)) return
    // There, they wind the film.
    if (event.target instanceof HTMLVideoElement) return
    event.preventDefault()
    step(event.key === forward ? 1 : -1)
  }

  return (
    <div className={styles.content} onKeyDown={stepWithArrows}>
      <header className={styles.top}>
        {images.length > 1 && (
          <p dir="auto" aria-live="polite">
            {translate('{{number}} of {{total}}', { number: index + 1, total: images.length })}
          </p>
        )}
        <IconButton
          autoFocus
          category="overlay"
          size="small"
          icon={X}
          iconA11yMessage={translate('Close')}
          className={styles.close}
          onClick={onClose}
        />
      </header>
      <div
        ref={strip}
        className={styles.strip}
        role="group"
        aria-label={translate('Pictures')}
        tabIndex={0}
        onScroll={reportPlace}
      >
        {images.map((image, place) => (
          <Picture key={`${place} ${image.url}`} image={image} isHidden={place !== index} onPlayed={onPlayed} />
        ))}
      </div>
      {images.length > 1 && (
        <>
          <IconButton
            category="overlay"
            icon={ChevronLeft}
            iconA11yMessage={translate('Previous picture')}
            className={styles.previous}
            onClick={() => step(-1)}
          />
          <IconButton
            category="overlay"
            icon={ChevronRight}
            iconA11yMessage={translate('Next picture')}
            className={styles.next}
            onClick={() => step(1)}
          />
        </>
      )}
    </div>
  )
}

interface PictureProps extends Pick<LightboxProps, 'onPlayed'> {
  image: LightboxImage
  isHidden: boolean
}

function Picture({ image, isHidden, onPlayed }: PictureProps) {
  const { translate } = useTranslations()
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const { url, previewUrl, caption, alt = caption ?? '', isFilm = false } = image
  return (
    <figure className={styles.figure} inert={isHidden}>
      {isFilm && state !== 'failed' ? (
        <Film
          image={image}
          isHidden={isHidden}
          onPlayed={onPlayed}
          onLoad={() => setState('loaded')}
          onError={() => setState('failed')}
        />
      ) : state === 'failed' ? (
        <div className={styles.failure}>
          <Icon path={ImageOff} size={32} />
          <p>{isFilm ? translate('The video didn’t load.') : translate('The picture didn’t load.')}</p>
          <Button category="onDeep" size="small" onClick={() => setState('loading')}>
            {translate('Try again')}
          </Button>
        </div>
      ) : (
        <img
          className={styles.picture}
          style={previewUrl && state === 'loading' ? { backgroundImage: `url(${JSON.stringify(previewUrl)})` } : {}}
          src={url}
          alt={alt}
          loading="lazy"
          onLoad={() => setState('loaded')}
          onError={() => setState('failed')}
        />
      )}
      {state === 'loading' && !previewUrl && <Spinner size="large" className={styles.spinner} />}
      {caption && <figcaption className={styles.caption}>{caption}</figcaption>}
    </figure>
  )
}

interface FilmProps extends PictureProps {
  onLoad(): void
  onError(): void
}

function Film({ image: { url, previewUrl, caption, alt = caption }, isHidden, ...events }: FilmProps) {
  const film = useRef<HTMLVideoElement>(null)
  useEffect(() => {
    if (isHidden) film.current?.pause()
    // Some browsers wait for a tap on the film itself.
    else film.current?.play()?.catch(() => {})
  }, [isHidden])
  return (
    // oxlint-disable-next-line jsx-a11y/media-has-caption -- people's own films have none
    <video
      ref={film}
      className={styles.picture}
      src={url}
      poster={previewUrl}
      aria-label={alt}
      controls
      playsInline
      preload={isHidden ? 'none' : 'metadata'}
      onLoadedMetadata={events.onLoad}
      onTimeUpdate={(event) => events.onPlayed?.(sharePlayed(event))}
      onError={events.onError}
    />
  )
}

/** The pictures lie side by side in a strip that people swipe; its place and `index` follow each other. */
function usePlace(index: number, onIndexChange: (index: number) => void) {
  const strip = useRef<HTMLDivElement>(null)
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  const shown = useRef<number>(undefined)

  useEffect(() => {
    // It slides to a neighbour, and opens and turns round at once.
    const isNeighbour = shown.current !== undefined && Math.abs(index - shown.current) === 1
    if (index !== shown.current) {
      strip.current?.children[index]?.scrollIntoView({
        behavior: isNeighbour ? 'auto' : 'instant',
        inline: 'start',
        block: 'nearest',
      })
    }
    shown.current = index
  }, [index])
  useEffect(() => () => clearTimeout(rest.current), [])

  const reportPlace = () => {
    clearTimeout(rest.current)
    rest.current = setTimeout(() => {
      if (!strip.current) return
      const place = Math.abs(strip.current.scrollLeft) / strip.current.clientWidth
      const nearest = Math.round(place)
      // Between two pictures it is still moving.
      if (Math.abs(place - nearest) > 0.01) return reportPlace()
      if (nearest === shown.current) return
      shown.current = nearest
      onIndexChange(nearest)
    }, 100)
  }
  return { strip, reportPlace }
}
