/*
 * Drives the carousel through the DOM on a fake clock, and checks the strip's paging sums as plain
 * functions on made-up measures. Each carousel test draws its own carousel with five seconds a
 * slide, moves the clock or sends events, and then reads which slide has its text. The strip tests
 * need no DOM, since `pagingOf` and `offsetOfPage` take numbers only.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { Carousel, type SlideProps } from './carousel'
import { offsetOfPage, pagingOf, type StripMeasures } from './carousel-strip'

describe('a carousel', () => {
  const slides = ['Roof', 'Mill', 'Quay'].map((id) => ({ id, type: 'place' }))
  const Place = ({ slide, isShown }: SlideProps<(typeof slides)[number]>) => (
    <a href={`#${slide.id}`}>{isShown && slide.id}</a>
  )

  beforeEach(() => {
    // The clock must be fake before the carousel is drawn, or its timers would run in real time.
    vi.useFakeTimers()
    // jsdom has no pointers to catch.
    Element.prototype.setPointerCapture = () => {}
  })
  afterEach(() => vi.useRealTimers())

  function open(count = 3) {
    drawWithTexts(
      <Carousel aria-label="Places" slides={slides.slice(0, count)} views={{ place: Place }} itemDuration={5} />,
    )
    return screen.getByRole('group', { name: 'Places' })
  }
  // `act` lets React draw again and set the next timer before the test goes on.
  const wait = (seconds: number) => act(() => vi.advanceTimersByTime(seconds * 1000))
  // Neighbours are in the document too, but their links are empty, so only the shown slide is
  // found by its text.
  const shown = () => slides.map(({ id }) => id).filter((id) => screen.queryByText(id))

  it('goes on by itself, but not while somebody looks closer', () => {
    const carousel = open()
    wait(4.9)
    expect(shown()).toEqual(['Roof'])
    wait(0.2)
    expect(shown()).toEqual(['Mill'])

    fireEvent.pointerEnter(carousel)
    wait(20)
    expect(shown()).toEqual(['Mill'])
    fireEvent.pointerLeave(carousel)
    // Leaving starts a whole new five seconds. The two waits can't be one of ten: the timer for
    // the slide after Quay is set only once `act` has drawn Quay.
    wait(5)
    wait(5)
    expect(shown()).toEqual(['Roof'])
  })

  it('is led by keys, dots and drags, and a drag opens no link', () => {
    open()
    screen.getByText('Roof').focus()
    // The link goes with its slide, the focus stays.
    for (const place of ['Quay', 'Mill']) {
      // Back from the first slide wraps to the last: (0 - 1 + 3) % 3 is 2, Quay, and then 1, Mill.
      fireEvent.keyDown(document.activeElement ?? document.body, { key: 'ArrowLeft' })
      expect(shown()).toEqual([place])
    }
    fireEvent.click(screen.getByRole('button', { name: '1 of 3' }))
    expect(shown()).toEqual(['Roof'])

    const link = screen.getByText('Roof')
    const drag = (distance: number) => {
      fireEvent.pointerDown(link, { clientX: 200, isPrimary: true, buttons: 1 })
      // With `buttons` at 0 a move would count as letting go and end the drag.
      fireEvent.pointerMove(link, { clientX: 200 + distance, buttons: 1 })
      fireEvent.pointerUp(link, { clientX: 200 + distance })
      // What the browser does with a click that nobody prevents: it follows the link.
      return fireEvent.click(link)
    }
    // 3 pixels are below the slip of 8, so the click goes through; 90 make a drag, whose click is
    // prevented.
    expect(drag(-3)).toBe(true)
    expect(shown()).toEqual(['Roof'])
    expect(drag(-90)).toBe(false)
    expect(shown()).toEqual(['Mill'])
  })

  it('has no dots for a single slide', () => {
    open(1)
    wait(30)
    expect([shown(), screen.queryByRole('button')]).toEqual([['Roof'], null])
  })
})

describe('a strip of cards', () => {
  const strip = (width: number, scrolled: number, cardWidth = 100, count = 10): StripMeasures => ({
    cards: Array.from({ length: count }, (_, index) => ({ start: index * cardWidth, width: cardWidth })),
    scrolled,
    width,
    contentWidth: count * cardWidth,
  })

  // At 699 of at most 700 pixels, what is left lies within the tolerance of 2, so nothing comes
  // next.
  it.each([
    ['all fit', strip(1000, 0), [false, false, false]],
    ['at the start', strip(300, 0), [true, false, true]],
    ['in between', strip(300, 200), [true, true, true]],
    ['as good as at the end', strip(300, 699), [true, true, false]],
    ['empty', strip(300, 0, 100, 0), [false, false, false]],
  ])('knows where there is more: %s', (_, measures, expected) => {
    const { hasPaging, hasPrevious, hasNext } = pagingOf(measures)
    expect([hasPaging, hasPrevious, hasNext]).toEqual(expected)
  })

  // From 500, cards 5 to 7 are whole, so card 8 at 800 is wanted, but scrolling ends at 1000 - 300
  // = 700. With cards of 400, the one at 1200 is nearest to 1210, and the page moves by one card.
  it.each([
    ['on by all cards in sight', strip(300, 0), 1, 300],
    ['back by as many', strip(300, 200), -1, 0],
    ['to the end, without a gap', strip(300, 500), 1, 700],
    ['and misses no card before it', strip(300, 300), 1, 600],
    ['from the nearest card where none fits', strip(300, 1210, 400), 1, 1600],
    ['back from there too', strip(300, 1210, 400), -1, 800],
    ['nowhere without cards', strip(300, 0, 100, 0), 1, null],
  ] as const)('pages %s', (_, measures, direction, offset) => {
    expect(offsetOfPage(measures, direction)).toBe(offset)
  })
})
