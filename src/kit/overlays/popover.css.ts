import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const card = style({
  paddingInline: spacings.s24,
  '@media': { [mediaQueries.tabletPortrait]: { maxWidth: 360, padding: spacings.s20 } },
})
