import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { convertToObjectFit } from '~/data/library/editing/preview-menus'
import { isWebPageFile } from '~/data/library/content-preview'
import { findPageAddress, readMarkup } from '~/data/library/preview-address'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useSize } from '~/kit/layout/use-size'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { placeCard } from '~/parts/embeds/card-scale'
import { contentTokenService } from '~/platform/session/content-token-service'
import { t } from '~/platform/texts/texts'
import { usePlayhead } from './playhead'
import { type PreviewItem, titleOfItem } from './preview-items'
import * as styles from './player.css'

interface Props {
  item: PreviewItem
  isPlaying: boolean
  /** Its time is over, or its film. */
  onEnd(): void
}

/** One item on the screen for as long as it is its turn. Give each turn another `key`. */
export function Slide({ item, isPlaying, onEnd }: Props) {
  const { duration, length, transition } = item.playout
  const film = useRef<HTMLVideoElement>(null)
  const bar = useRef<HTMLSpanElement>(null)
  const [isBroken, setIsBroken] = useState(item.word !== 'html text' && !item.pictureUrl && !item.contentURL)
  const endsByItself = item.word === 'video' && length !== 'set' && !isBroken
  usePlayhead({ isPlaying, seconds: endsByItself ? undefined : isBroken ? noticeTime : duration, film, bar, onEnd })
  return (
    <>
      <div className={`${styles.slide} ${styles.transitions[transition] ?? ''}`}>
        {isBroken ? (
          <Words title={item.name} text={t('PLAYLISTS.PREVIEW.BROKEN', 'This can’t be shown here.')} />
        ) : (
          <Shown {...{ item, isPlaying, film }} onEnd={onEnd} onError={() => setIsBroken(true)} />
        )}
      </div>
      <span ref={bar} className={styles.progress} aria-hidden />
    </>
  )
}

/** Seconds for which people can read that something doesn't play. */
const noticeTime = 4

interface ShownProps extends Props {
  film: RefObject<HTMLVideoElement | null>
  onError(): void
}

function Shown({ item, isPlaying, film, onEnd, onError }: ShownProps) {
  const { word, name, pictureUrl, contentURL, contentDescription, playout } = item
  const fit = { objectFit: convertToObjectFit(playout.aspectRatio) || undefined }
  if (word === 'video') return <Film {...{ item, isPlaying, film, onEnd, onError }} />
  if (contentURL && (word === 'card' || word === 'dynamic')) return <Page item={item} />
  if (word === 'web' || word === 'external') return <Site item={item} onError={onError} />
  if (word === 'html text') {
    // Texts that were made for this playlist say here what they are about.
    const isTicker = contentDescription || !contentURL
    return isTicker ? <Words title={contentDescription || name} /> : <Markup item={item} onError={onError} />
  }
  return (
    <img
      className={styles.media}
      style={fit}
      src={pictureUrl ?? contentURL ?? ''}
      alt={name}
      draggable={false}
      onError={onError}
    />
  )
}

function Film({ item, isPlaying, film, onEnd, onError }: ShownProps) {
  const { contentURL, pictureUrl, name, playout } = item
  const { audio, aspectRatio, length } = playout
  useEffect(() => {
    if (isPlaying) start(film.current, audio.level)
    else film.current?.pause()
  }, [film, isPlaying, audio.level])
  return (
    // oxlint-disable-next-line jsx-a11y/media-has-caption -- people's own films have none
    <video
      ref={film}
      className={styles.media}
      style={{ objectFit: convertToObjectFit(aspectRatio) || undefined }}
      src={contentURL ?? ''}
      poster={pictureUrl}
      aria-label={name}
      muted={audio.isMuted}
      playsInline
      onEnded={length === 'set' ? undefined : onEnd}
      onError={({ currentTarget }) => currentTarget.error && onError()}
    />
  )
}

function start(video: HTMLVideoElement | null, level: number): void {
  if (!video) return
  video.volume = Math.min(Math.max(level / 100, 0), 1)
  video.play().catch(() => {
    // Before people have touched the page, browsers only play what is silent.
    video.muted = true
    video.play().catch(() => {})
  })
}

/** A page that was made for displays. It gets its tokens only now, and new ones while it stays. */
function Page({ item }: { item: PreviewItem }) {
  const [url, setUrl] = useState<string>()
  const [shown] = useState(() => describeForTokens(item))
  useEffect(() => {
    const show = (info: { url: string }) => setUrl(info.url)
    contentTokenService.subscribe(shown, show).then(show, () => setUrl(shown.url))
    return () => contentTokenService.unsubscribe(shown, show)
  }, [shown])
  return <Framed item={item} url={url} />
}

/** A page that lies elsewhere. */
function Site({ item, onError }: Pick<ShownProps, 'item' | 'onError'>) {
  const { contentId: id, contentURL, word: type } = item
  const { result, hasFailed } = useLoaded(() =>
    findPageAddress({ id, type, contentUrl: contentURL ?? undefined }).catch((failure: unknown) =>
      // Of another organisation's channel, only the playlist knows its contents.
      contentURL && !isWebPageFile(contentURL) ? contentURL : Promise.reject(failure),
    ),
  )
  useFailure(hasFailed, onError)
  return <Framed item={item} url={result} />
}

function Markup({ item, onError }: Pick<ShownProps, 'item' | 'onError'>) {
  const { result, hasFailed } = useLoaded(() => readMarkup({ id: item.contentId, contentUrl: item.contentURL }))
  useFailure(hasFailed, onError)
  return <Framed item={item} html={result} />
}

function useFailure(hasFailed: boolean, onError: () => void): void {
  const tell = useEffectEvent(onError)
  useEffect(() => {
    if (hasFailed) tell()
  }, [hasFailed])
}

function Framed({ item, ...page }: { item: PreviewItem; url?: string; html?: string }) {
  const { ref, size } = useSize()
  const { word, playout } = item
  return (
    <div ref={ref} className={styles.media}>
      {(page.url ?? page.html) !== undefined && (
        <AuthoredFrame
          {...page}
          title={titleOfItem(item)}
          className={styles.page}
          style={placeCard(size, word === 'card' ? playout.aspectRatio : 'fill')}
          tabIndex={-1}
        />
      )}
    </div>
  )
}

/** Also for what comes next: once its tokens are here, it starts at once. */
export const describeForTokens = ({ contentId, word, contentURL, metadata }: PreviewItem) => ({
  id: contentId,
  type: word,
  url: contentURL ?? '',
  context: 'preview',
  metadata,
})

const Words = ({ title, text }: { title: string; text?: string }) => (
  <div className={styles.words} dir="auto">
    <p className={styles.largeWords}>{title}</p>
    {text && <p>{text}</p>}
  </div>
)
