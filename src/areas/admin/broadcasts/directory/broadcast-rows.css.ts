import { style } from '@vanilla-extract/css'
import { cutOff, cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights } from '~/kit/styles/tokens'

export const lines = style({ display: 'grid', minWidth: 0 })
export const title = style([cutOffAfterTwo, { fontWeight: fontWeights.bold }])
export const note = style([
  cutOff,
  { fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular, color: colors.neutral700 },
])
export const urgent = style({ fontWeight: fontWeights.bold, color: colors.negative })
/** As wide on a card as in a row. */
export const start = style({ minWidth: 100 })
