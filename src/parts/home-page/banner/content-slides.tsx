import { useEffect, useRef, useState } from 'react'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import type { SlideProps } from '~/kit/media/carousel'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { t } from '~/platform/texts/texts'
import type { BannerSlide } from './banner-slides'
import * as styles from './content-slides.css'

type Props<Type extends BannerSlide['type']> = SlideProps<Extract<BannerSlide, { type: Type }>>

export const PictureSlide = ({ slide }: Props<'picture'>) => <Picture url={slide.url} />

const Picture = ({ url }: { url: string | undefined }) => (
  <img className={styles.picture} src={url} alt="" draggable={false} />
)

/**
 * Plays without sound for as long as it is on show. People who prefer less motion start it themselves. What turns out
 * to be no film stays the picture that stands before one.
 */
export function FilmSlide({ slide, isShown }: Props<'film'>) {
  const film = useRef<HTMLVideoElement>(null)
  const [isFilm, setIsFilm] = useState(true)
  const waits = useMediaQuery('(prefers-reduced-motion: reduce)')
  useEffect(() => {
    if (!isShown) film.current?.pause()
    // Some browsers refuse while the battery is low.
    else if (!waits) film.current?.play()?.catch(() => {})
  }, [isShown, waits])

  if (!isFilm) return <Picture url={slide.previewUrl} />
  return (
    <video
      ref={film}
      className={styles.picture}
      src={slide.url}
      poster={slide.previewUrl}
      onError={() => setIsFilm(false)}
      muted
      loop
      playsInline
      controls={waits}
    />
  )
}

export const PageSlide = ({ slide }: Props<'page'>) => <PageFrame url={slide.url} />

/** A page that the organisation has written itself. */
export const AuthoredPage = ({ data }: { data: unknown }) => <PageFrame html={String(data)} />

const PageFrame = (page: { url: string } | { html: string }) => (
  <AuthoredFrame
    {...page}
    className={styles.page}
    title={t('EMPLOYEEAPP.HOME.LABELS.BANNER_PAGE', 'Web page in the banner')}
  />
)

export const CustomSlide = ({ slide: { Template, data } }: Props<'custom'>) => <Template data={data} />
