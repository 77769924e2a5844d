import { style } from '@vanilla-extract/css'
import { mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const home = style({
  display: 'flex',
  alignItems: 'center',
  flex: 'none',
  minWidth: 44,
  maxWidth: '50%',
  minHeight: 44,
  marginInlineEnd: 'auto',
  borderRadius: radii.sm,
  '@media': { [mediaQueries.tabletLandscape]: { marginInlineEnd: spacings.s20 } },
})
