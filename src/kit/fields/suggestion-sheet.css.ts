import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** Always as high, so that the search doesn't move while people type. */
export const tall = style({
  height: '64dvh',
  '@media': { [mediaQueries.tabletPortrait]: { width: 360, maxWidth: '100%', maxHeight: 480 } },
})
export const search = style({
  display: 'flex',
  flex: 'none',
  gap: spacings.s4,
  padding: `${spacings.s4} ${spacings.s8} ${spacings.s8}`,
})
