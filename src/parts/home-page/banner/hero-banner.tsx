import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Carousel } from '~/kit/media/carousel'
import { askTwice } from '~/platform/session/ask-again'
import type { BannerOptions } from './banner-options'
import { readBannerSlides } from './banner-slides'
import { CustomSlide, FilmSlide, PageSlide, PictureSlide } from './content-slides'
import * as styles from './hero-banner.css'
import { PostSlide } from './post-slide'

interface Props {
  /** What it is about, for screen readers. */
  'aria-label': string
  options: BannerOptions
  /** Each time that it has loaded: whether it has anything to show. */
  onLoad(hasContent: boolean): void
  /** "plain" is white, for one that stands beside something more important; "bare" has no frame. */
  look?: keyof typeof styles.frame
}

/** The account's banner, or what the options choose: posts, a web page, a picture or a film. */
export function BrowseHeroBanner(properties: Props) {
  const { contentType, url, mediaCollection, filter, data } = properties.options
  // Other contents are another banner. Everything else, such as its height, changes in place.
  return <Banner key={JSON.stringify([contentType, url, mediaCollection, filter, data])} {...properties} />
}

function Banner({ 'aria-label': label, options, onLoad, look = 'deep' }: Props) {
  const { result: slides } = useLoaded(
    // What can't be read leaves no hole in the page.
    () => askTwice(() => readBannerSlides(options)).catch(() => []),
    (loaded) => onLoad(loaded?.length !== 0),
  )
  const { height, itemDuration, touchDrag, mouseDrag, showDots } = options
  if (slides?.length === 0) return null
  return (
    <div
      className={`${styles.banner} ${styles.frame[look]}`}
      style={{ height: height && `${height / 16}rem` }}
      aria-busy={!slides}
    >
      {slides ? (
        <Carousel
          aria-label={label}
          slides={slides}
          views={views}
          itemDuration={itemDuration || undefined}
          touchDrag={touchDrag}
          mouseDrag={mouseDrag}
          showDots={showDots}
        />
      ) : (
        <Skeleton height="100%" borderRadius={0} />
      )}
    </div>
  )
}

const views = { post: PostSlide, picture: PictureSlide, film: FilmSlide, page: PageSlide, custom: CustomSlide }
