import { useLayoutEffect, useState } from 'react'
import { getFocusableElements } from '~/kit/layout/focusable'

/**
 * Buttons that page through cards which lie side by side and can be scrolled:
 *
 *     const { ref, hasPaging, hasPrevious, hasNext, showPrevious, showNext } = useStrip<HTMLUListElement>()
 *     <ul ref={ref}>…</ul>
 */
export function useStrip<Strip extends HTMLElement>() {
  const [strip, ref] = useState<Strip | null>(null)
  const [paging, setPaging] = useState(noPaging)

  useLayoutEffect(() => {
    if (!strip) return undefined
    const update = () => {
      const paging = pagingOf(measure(strip))
      setPaging((before) => keepSame(before, paging))
      // Cards without links give the keyboard nothing to hold on to.
      if (paging.hasPaging && getFocusableElements(strip).length === 0) strip.tabIndex = 0
      else strip.removeAttribute('tabindex')
    }
    // Cards come and go, and the strip gets another width.
    const sizes = new ResizeObserver(update)
    const observeCards = () => [strip, ...strip.children].forEach((element) => sizes.observe(element))
    const cards = new MutationObserver(observeCards)
    observeCards()
    cards.observe(strip, { childList: true })
    strip.addEventListener('scroll', update, { passive: true })
    return () => {
      sizes.disconnect()
      cards.disconnect()
      strip.removeEventListener('scroll', update)
    }
  }, [strip])

  const show = (direction: 1 | -1) => {
    const offset = strip && offsetOfPage(measure(strip), direction)
    if (offset === null) return
    strip?.scrollTo({ left: isRightToLeft(strip) ? -offset : offset, behavior: 'smooth' })
  }
  return { ref, ...paging, showPrevious: () => show(-1), showNext: () => show(1) }
}

/** In pixels, from where people begin to read. */
export interface StripMeasures {
  cards: { start: number; width: number }[]
  scrolled: number
  /** Of what is in sight. */
  width: number
  /** Of everything. */
  contentWidth: number
}

interface Paging {
  /** Some card isn't to be seen whole. */
  hasPaging: boolean
  hasPrevious: boolean
  hasNext: boolean
}

const noPaging: Paging = { hasPaging: false, hasPrevious: false, hasNext: false }

/** Browsers round, so a card may stand out by so much and still count as whole. */
const tolerance = 2

export function pagingOf(measures: StripMeasures): Paging {
  const { cards, scrolled, width, contentWidth } = measures
  if (cards.length === 0) return noPaging
  return {
    hasPaging: cards.some((card) => !isWhole(card, measures)),
    hasPrevious: scrolled > tolerance,
    hasNext: scrolled < contentWidth - width - tolerance,
  }
}

/** How far to scroll so that the cards before or after those in sight come. Null when there are none. */
export function offsetOfPage(measures: StripMeasures, direction: 1 | -1): number | null {
  const { cards, scrolled, width, contentWidth } = measures
  const whole = cards.filter((card) => isWhole(card, measures))
  // Where no card fits, it goes on from the nearest.
  const distances = cards.map(({ start }) => Math.abs(start - scrolled))
  const first = whole[0] ? cards.indexOf(whole[0]) : distances.indexOf(Math.min(...distances))
  const wanted = first + direction * (whole.length || 1)
  const target = cards[Math.max(0, Math.min(wanted, cards.length - 1))]
  if (!target) return null

  // The last page ends with the last card.
  const end = contentWidth - width
  if (target.start < nearby) return 0
  return target.start > end - nearby ? end : target.start
}

/** What is left before an edge isn't worth a page of its own. */
const nearby = 20

const isWhole = ({ start, width }: StripMeasures['cards'][number], strip: StripMeasures) =>
  start - strip.scrolled >= -tolerance && start + width - strip.scrolled <= strip.width + tolerance

function measure(strip: HTMLElement): StripMeasures {
  const edge = strip.getBoundingClientRect()
  const scrolled = Math.abs(strip.scrollLeft)
  const isReversed = isRightToLeft(strip)
  const cards = [...strip.children].map((card) => {
    const { left, right, width } = card.getBoundingClientRect()
    return { start: (isReversed ? edge.right - right : left - edge.left) + scrolled, width }
  })
  return { cards, scrolled, width: strip.clientWidth, contentWidth: strip.scrollWidth }
}

const isRightToLeft = (element: HTMLElement) => getComputedStyle(element).direction === 'rtl'

const keepSame = (before: Paging, after: Paging): Paging =>
  before.hasPaging === after.hasPaging && before.hasPrevious === after.hasPrevious && before.hasNext === after.hasNext
    ? before
    : after
