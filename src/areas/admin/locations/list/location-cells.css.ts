import { style } from '@vanilla-extract/css'
import { cutOff, cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights } from '~/kit/styles/tokens'

export const fact = style([cutOff, { display: 'block' }])

export const nameCell = style({ display: 'grid', minWidth: 0 })
export const name = style([cutOffAfterTwo, { fontWeight: fontWeights.bold }])
export const place = style([
  cutOff,
  { fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular, color: colors.neutral700 },
])
