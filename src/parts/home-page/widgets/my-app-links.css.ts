import { globalStyle, style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

/** Beside each other where there is room. */
export const list = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 248px), 1fr))',
  columnGap: spacings.s24,
  // Each row has a line above it; the first ones need none.
  // A pixel more than it has, since it may lie between two.
  clipPath: `inset(${borderWidths.fat} -1rem -1rem)`,
  // The ring around the first one needs that room.
  selectors: { '&:has(:focus-visible)': { clipPath: 'none' } },
})
globalStyle(`${list} > li`, { borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}` })

export const strip = style([scrollSideways, { gap: spacings.s20, scrollSnapType: 'x proximity' }])
/** The edge of the next one says that there is more. */
globalStyle(`${strip} > li:nth-child(n)`, { flex: '0 0 60%', borderBlockStart: 0, scrollSnapAlign: 'start' })
