import { useRef, useState, type SyntheticEvent } from 'react'
import { Lightbox } from '~/kit/media/lightbox'
import { getContentPreviewUrl, getContentUrl } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import type { ViewProps } from './content-preview'
import * as styles from './content-preview.css'

/** A picture, which a tap makes large. */
export function PictureView({ content, onLoad, onError }: ViewProps) {
  const [isOpen, setIsOpen] = useState(false)
  const { id, name = '', updatedAt, contentUrl = '' } = content
  const url = getContentPreviewUrl(id, 'High', updatedAt) ?? contentUrl
  return (
    <>
      <button
        type="button"
        className={styles.picture}
        aria-label={t('LIBRARY.ACTIONS.SHOW_LARGE', 'Show large')}
        onClick={() => setIsOpen(true)}
      >
        <img className={styles.media} src={url} alt={name} onLoad={onLoad} onError={onError} />
      </button>
      <Lightbox
        images={[{ url, caption: name }]}
        index={0}
        onIndexChange={() => {}}
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
      />
    </>
  )
}

/** When a film doesn't play, the picture that stands before it has to do. */
export function FilmView({ content, onLoad, onError }: ViewProps) {
  const [hasOnlyPoster, setHasOnlyPoster] = useState(false)
  const report = useOnce(onLoad)
  const { id, name, updatedAt, contentUrl, thumbnailUrl } = content
  const poster = thumbnailUrl ?? getContentPreviewUrl(id, 'High', updatedAt)
  if (hasOnlyPoster) return <img className={styles.media} src={poster} alt={name ?? ''} onError={onError} />

  const stop = ({ currentTarget: film }: SyntheticEvent<HTMLVideoElement>) => {
    // Some browsers complain without a reason, and go on.
    if (!film.error) return
    if (!film.poster) return onError?.()
    setHasOnlyPoster(true)
    report()
  }
  return (
    // oxlint-disable-next-line jsx-a11y/media-has-caption -- people's own films have none
    <video
      className={styles.media}
      src={contentUrl || getContentUrl(id)}
      poster={poster}
      aria-label={name}
      controls
      playsInline
      preload="metadata"
      onCanPlay={report}
      onLoadedMetadata={report}
      onError={stop}
    />
  )
}

export function SoundView({ content: { id, name, contentUrl }, onLoad, onError }: ViewProps) {
  const report = useOnce(onLoad)
  return (
    <div className={styles.sound}>
      <img src="images/stand-ins/audio.svg" width={64} height={64} alt="" />
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- people's own recordings have none */}
      <audio
        className={styles.player}
        src={contentUrl || getContentUrl(id)}
        aria-label={name}
        controls
        preload="metadata"
        onCanPlay={report}
        onLoadedMetadata={report}
        onError={({ currentTarget }) => currentTarget.error && onError?.()}
      />
    </div>
  )
}

/** Players say several times that they are ready. */
function useOnce(callback: (() => void) | undefined) {
  const hasCalled = useRef(false)
  return () => {
    if (hasCalled.current) return
    hasCalled.current = true
    callback?.()
  }
}
