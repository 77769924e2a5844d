import { style } from '@vanilla-extract/css'
import { negativeOnGrey } from '~/kit/styles/color'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const line = style({
  height: borderWidths.default,
  margin: `${spacings.s8} ${spacings.s12}`,
  background: colors.neutral200,
})

export const negative = style({
  color: colors.negative,
  selectors: { '&[data-focused]': { color: negativeOnGrey } },
})

export const hoverable = style({ selectors: { '&:hover': { background: colors.neutral200 } } })
