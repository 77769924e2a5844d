import { useEffect, useRef, useState, useSyncExternalStore, type ComponentType, type KeyboardEvent } from 'react'
import { useInViewport } from '~/kit/layout/use-in-viewport'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import { useTranslations } from '~/kit/translations'
import * as styles from './carousel.css'
import { useSideDrag } from './carousel-drag'

interface CarouselSlide {
  id: string
  /** Chooses the component that draws it. */
  type: string
}

export interface SlideProps<Slide extends CarouselSlide> {
  slide: Slide
  /** Only then it may move or sound. Its neighbours are drawn already, so that they are there in time. */
  isShown: boolean
}

interface Props<Slide extends CarouselSlide> {
  /** What all of it is about, for screen readers. */
  'aria-label': string
  slides: readonly Slide[]
  /** One component for each type of slide. */
  views: { readonly [Type in Slide['type']]: ComponentType<SlideProps<Extract<Slide, { type: Type }>>> }
  /** Seconds for each slide. */
  itemDuration?: number
  touchDrag?: boolean
  mouseDrag?: boolean
  /** Without them, dots still come for people who use the keyboard or prefer less motion. */
  showDots?: boolean
  className?: string
}

/**
 * One slide after the other, in the same place, as high as the element around it:
 *
 *     <Carousel aria-label="Featured" slides={posts} views={{ post: PostSlide, film: FilmSlide }} itemDuration={8} />
 *
 * It stands still while somebody looks closer (with the pointer or the focus on it), while nobody can see it, and for
 * people who prefer less motion.
 */
export function Carousel<Slide extends CarouselSlide>({
  'aria-label': label,
  slides,
  views,
  itemDuration = 8,
  touchDrag = true,
  mouseDrag = true,
  showDots = true,
  className = '',
}: Props<Slide>) {
  const { translate } = useTranslations()
  const { shown, leaving, show } = useShownSlide(slides.length)
  const { isStill, ...attention } = useAttention()
  const hasSeveral = slides.length > 1
  // After the last comes the first.
  const next = (shown + 1) % slides.length
  const previous = (shown - 1 + slides.length) % slides.length

  useEffect(() => {
    if (isStill || !hasSeveral) return undefined
    const timer = setTimeout(() => show(next), itemDuration * 1000)
    return () => clearTimeout(timer)
  }, [isStill, hasSeveral, next, itemDuration, show])

  const drag = useSideDrag({
    touch: touchDrag && hasSeveral,
    mouse: mouseDrag && hasSeveral,
    onMove(distance, element) {
      element.style.setProperty('--dragged', String(Math.min(1, Math.abs(distance) / element.clientWidth)))
      element.dataset.towards = leadsOn(distance < 0, element) ? 'next' : 'previous'
    },
    onEnd(distance, element) {
      element.style.removeProperty('--dragged')
      delete element.dataset.towards
      const isFarEnough = Math.abs(distance) > element.clientWidth * 0.15
      if (isFarEnough) show(leadsOn(distance < 0, element) ? next : previous)
    },
  })

  const dots = useRef<HTMLDivElement>(null)
  const stepWithArrows = (event: KeyboardEvent<HTMLElement>) => {
    if (!hasSeveral || event.defaultPrevented || !['ArrowLeft', 'ArrowRight'].includes(event.key)) return
    event.preventDefault()
    const place = leadsOn(event.key === 'ArrowRight', event.currentTarget) ? next : previous
    show(place)
    // A link in the slide that leaves would take the focus with it.
    dots.current?.querySelectorAll('button')[place]?.focus()
  }

  if (slides.length === 0) return null
  return (
    <div
      {...attention}
      {...drag}
      role="group"
      aria-label={label}
      aria-roledescription={translate('Carousel')}
      className={`${styles.carousel} ${hasSeveral && touchDrag ? styles.draggable : ''} ${className}`}
      onKeyDown={stepWithArrows}
    >
      {slides.map((slide, place) => {
        const isShown = place === shown
        const isNext = place === next
        const isPrevious = place === previous
        const isLeaving = place === leaving
        if (!isShown && !isNext && !isPrevious && !isLeaving) return null
        const View = views[slide.type as Slide['type']] as ComponentType<SlideProps<Slide>>
        const look = [isShown && styles.shown, isLeaving && styles.leaving, isNext && styles.next]
        return (
          <div
            key={slide.id}
            className={[styles.slide, ...look, isPrevious && styles.previous].filter(Boolean).join(' ')}
            role={hasSeveral ? 'group' : undefined}
            aria-roledescription={hasSeveral ? translate('Slide') : undefined}
            aria-label={hasSeveral ? nameOf(place) : undefined}
            inert={!isShown}
          >
            <FailsAlone record={slide}>
              <View slide={slide} isShown={isShown} />
            </FailsAlone>
          </div>
        )
      })}
      {hasSeveral && (
        <div ref={dots} className={`${styles.dots} ${showDots ? '' : styles.quietDots}`}>
          {slides.map(({ id }, place) => (
            <button
              key={id}
              type="button"
              className={styles.dot}
              aria-label={nameOf(place)}
              aria-current={place === shown}
              onClick={() => show(place)}
            />
          ))}
        </div>
      )}
    </div>
  )

  function nameOf(place: number) {
    return translate('{{number}} of {{total}}', { number: place + 1, total: slides.length })
  }
}

/** The arrow to the right and a drag to the left lead on; from right to left it is the other way round. */
const leadsOn = (isUsual: boolean, element: HTMLElement) => isUsual === (getComputedStyle(element).direction !== 'rtl')

/** The slide that leaves lies above the new one and fades away. */
function useShownSlide(count: number) {
  const [{ shown, leaving }, setPlaces] = useState<{ shown: number; leaving?: number }>({ shown: 0 })
  const [show] = useState(() => (place: number) => {
    setPlaces((before) => (before.shown === place ? before : { shown: place, leaving: before.shown }))
  })
  // There may be fewer slides than before.
  return { shown: shown < count ? shown : 0, leaving, show }
}

/** Whether it should stand still for now, and the properties that the element needs for that. */
function useAttention() {
  const [isPointedAt, setIsPointedAt] = useState(false)
  const [isFocused, setIsFocused] = useState(false)
  const prefersLessMotion = useMediaQuery('(prefers-reduced-motion: reduce)')
  const isPageHidden = useSyncExternalStore(followVisibility, () => document.hidden)
  const { ref, entry, isInViewport } = useInViewport()
  const isOutOfSight = isPageHidden || (entry !== undefined && !isInViewport)

  return {
    isStill: isPointedAt || isFocused || isOutOfSight || prefersLessMotion,
    ref,
    // A finger is there only while it touches.
    onPointerEnter: () => setIsPointedAt(true),
    onPointerLeave: () => setIsPointedAt(false),
    onFocus: () => setIsFocused(true),
    onBlur: () => setIsFocused(false),
  }
}

function followVisibility(onChange: () => void) {
  document.addEventListener('visibilitychange', onChange)
  return () => document.removeEventListener('visibilitychange', onChange)
}
