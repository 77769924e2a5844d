import { type ReactElement, useEffect, useRef } from 'react'
import { StripButtons } from '~/kit/media/strip-buttons'
import { useSideDrag } from '~/kit/media/carousel-drag'
import { useStrip } from '~/kit/media/carousel-strip'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import * as styles from './hero-banner-layout.css'

interface Props {
  /** In pixels: in a narrow and in a wide place. */
  heights: readonly [narrow: number, wide: number]
  /** One to six blocks, each with a key. */
  children: ReactElement[]
}

/** Blocks in a grid that depends on their number. Where that would be too narrow, they stand in a strip that snaps. */
export function BrowseHomeHeroBannerLayout({ heights: [narrow, wide], children }: Props) {
  const { ref, ...paging } = useStrip<HTMLUListElement>()
  const drag = useStripDrag()
  return (
    <div className={styles.place}>
      <ul
        ref={ref}
        {...drag}
        className={styles.layout}
        data-count={children.length}
        style={{ '--narrow': `${narrow / 16}rem`, '--wide': `${wide / 16}rem` }}
      >
        {children.map((block) => (
          <li key={block.key} className={styles.block}>
            <FailsAlone record={block.key}>{block}</FailsAlone>
          </li>
        ))}
      </ul>
      <StripButtons {...paging} />
    </div>
  )
}

/** Touch scrolls by itself; with a mouse people pull the strip, which goes twice as far. Then the nearest block snaps. */
function useStripDrag() {
  const from = useRef(0)
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(rest.current), [])
  return useSideDrag({
    touch: false,
    mouse: true,
    onStart(strip) {
      clearTimeout(rest.current)
      from.current = strip.scrollLeft
      strip.dataset.dragged = ''
    },
    onMove(distance, strip) {
      strip.scrollLeft = from.current - 2 * distance
    },
    onEnd(_, strip) {
      const [first, second] = strip.children
      const pitch = first && second ? second.getBoundingClientRect().left - first.getBoundingClientRect().left : 0
      if (pitch) strip.scrollTo({ left: Math.round(strip.scrollLeft / pitch) * pitch, behavior: 'smooth' })
      rest.current = setTimeout(() => delete strip.dataset.dragged, 500)
    },
  })
}
