import { style } from '@vanilla-extract/css'
import { cutOff, cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights } from '~/kit/styles/tokens'

export const words = style({ display: 'grid', minWidth: 0 })
export const name = style([cutOffAfterTwo, { fontWeight: fontWeights.bold }])
export const detail = style([
  cutOff,
  { color: colors.neutral700, fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular },
])
