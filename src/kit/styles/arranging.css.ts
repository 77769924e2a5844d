import { style } from '@vanilla-extract/css'
import { spacings } from './tokens'

/** Things beside each other. */
export const row = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, minWidth: 0 })
export const wideRow = style([row, { gap: spacings.s16 }])
export const wrappingRow = style([row, { flexWrap: 'wrap' }])

/** Things below each other. */
export const stack = style({
  display: 'grid',
  // Without this, one wide thing in it widens all.
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s8,
  alignContent: 'start',
  minWidth: 0,
})
export const wideStack = style([stack, { gap: spacings.s16 }])
export const widerStack = style([stack, { gap: spacings.s24 }])

/** In a row: takes the room that is left, or moves to the far end. */
export const grow = style({ flex: 1, minWidth: 0 })
export const pushToEnd = style({ marginInlineStart: 'auto' })

/**
 * A row of chips or cards that is scrolled by hand. It runs to the edges of its card or page when that
 * sets `--edge` to its own padding.
 */
export const scrollSideways = style({
  display: 'flex',
  gap: spacings.s8,
  overflowX: 'auto',
  scrollbarWidth: 'none',
  marginInline: 'calc(-1 * var(--edge, 0px))',
  paddingInline: 'var(--edge, 0px)',
  scrollPaddingInline: 'var(--edge, 0px)',
  // Room for the ring of what has the focus.
  marginBlock: `calc(-1 * ${spacings.s4})`,
  paddingBlock: spacings.s8,
  // It would snap back to where only half of that is in sight.
  selectors: { '&:has(:focus-visible)': { scrollSnapType: 'none' } },
})
