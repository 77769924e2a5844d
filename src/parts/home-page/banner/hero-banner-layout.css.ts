import { style, type StyleRule } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const place = style({ position: 'relative', containerType: 'inline-size', minWidth: 0 })

const strip = {
  // A finger moves the strip, not the slides of a block.
  vars: { '--side-drag': 'auto' },
  display: 'flex',
  height: 'var(--narrow)',
  gap: spacings.s8,
  // To the edges of the page, so that nothing looks cut off.
  marginInline: 'calc(-1 * var(--edge, 0px))',
  paddingInline: 'var(--edge, 0px)',
  scrollPaddingInline: 'var(--edge, 0px)',
  overflowX: 'auto',
  overscrollBehaviorX: 'contain',
  scrollSnapType: 'x mandatory',
  scrollbarWidth: 'none',
  // Whoever pulls it with the mouse doesn't want its words.
  userSelect: 'none',
  // Room for the shadows.
  boxSizing: 'content-box',
  paddingBlock: `${spacings.s4} ${spacings.s20}`,
  marginBlock: `calc(-1 * ${spacings.s4}) calc(-1 * ${spacings.s20})`,
} satisfies StyleRule

/** Goes by the number of blocks, `data-count`. Five and more need more room to stand beside each other. */
export const layout = style({
  display: 'grid',
  gridAutoRows: 'minmax(7.5rem, 1fr)',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  minHeight: 'var(--narrow)',
  selectors: {
    '&[data-count="2"], &[data-count="3"]': { gridTemplateColumns: 'minmax(0, 3fr) minmax(0, 2fr)' },
    '&[data-count="4"]': { gridTemplateColumns: 'minmax(0, 5fr) minmax(0, 4fr)' },
    '&[data-count="5"], &[data-count="6"]': { gridTemplateColumns: 'repeat(6, minmax(0, 1fr))' },
    '&[data-dragged]': { scrollSnapType: 'none', cursor: 'grabbing' },
  },
  '@container': {
    '(width >= 46.25rem)': { minHeight: 'var(--wide)' },
    '(width <= 37.5rem)': { selectors: { '&:not([data-count="1"])': strip } },
    '(width <= 46.25rem)': { selectors: { '&[data-count="5"], &[data-count="6"]': strip } },
  },
})

/** In the strip, some of the next one shows that there are more. */
export const block = style({
  position: 'relative',
  flex: '0 0 95%',
  minWidth: 0,
  minHeight: 0,
  scrollSnapAlign: 'start',
  selectors: {
    '[data-count="3"] > &:first-child': { gridRow: 'span 2' },
    '[data-count="4"] > &:first-child': { gridRow: 'span 3' },
    '[data-count="5"] > &, [data-count="6"] > &': { gridColumn: 'span 2' },
    '[data-count="5"] > &:nth-child(-n + 2)': { gridColumn: 'span 3' },
  },
})
