import { style } from '@vanilla-extract/css'
import { mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const home = style({
  display: 'flex',
  alignItems: 'center',
  // On a narrow phone the name goes before the buttons do.
  flex: '0 1 auto',
  minWidth: 44,
  maxWidth: '50%',
  minHeight: 44,
  marginInlineEnd: 'auto',
  borderRadius: radii.sm,
  '@media': { [mediaQueries.tabletLandscape]: { marginInlineEnd: spacings.s20 } },
})
