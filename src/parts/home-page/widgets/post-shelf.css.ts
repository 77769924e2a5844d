/*
 * Lays cards out as a grid that fills the width, or as one row to scroll sideways.
 */
import { globalStyle, style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { spacings } from '~/kit/styles/tokens'

export const cards = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 248px), 1fr))',
  gap: spacings.s16,
})

export const strip = style([scrollSideways, { gap: spacings.s12, scrollSnapType: 'x proximity' }])
// Without `flex: 'none'` the cards could shrink below their width.
globalStyle(`${strip} > li`, { flex: 'none', display: 'grid', width: 264, scrollSnapAlign: 'start' })
