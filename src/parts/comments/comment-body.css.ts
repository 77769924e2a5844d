import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const note = style({ color: colors.neutral700, fontSize: fontSizes.bodySm })

/** In line with the text above it. */
export const translation = style({
  marginInlineStart: `calc(-1 * ${spacings.s4})`,
  marginBlockEnd: `calc(-1 * ${spacings.s8})`,
})
