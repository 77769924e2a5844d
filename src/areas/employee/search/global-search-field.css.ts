import { style } from '@vanilla-extract/css'
import { mediaQueries } from '~/kit/styles/tokens'

/** On a phone it has the bar to itself, but for the way back. */
export const place = style({
  flex: 1,
  minWidth: 0,
  '@media': {
    [mediaQueries.tabletPortrait]: { flex: '0 1 280px' },
    [mediaQueries.tabletLandscape]: { flexBasis: 360 },
  },
})
