import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights, spacings } from '~/kit/styles/tokens'

export const card = style({ display: 'flex', alignItems: 'center', gap: spacings.s14, minWidth: 0 })
export const words = style({ display: 'grid', minWidth: 0 })
export const name = style([cutOff, { fontWeight: fontWeights.bold }])
export const note = style([
  cutOff,
  { fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular, color: colors.neutral700 },
])
