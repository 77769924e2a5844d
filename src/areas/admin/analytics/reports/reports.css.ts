import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights } from '~/kit/styles/tokens'

export const nameCell = style({ display: 'grid', minWidth: 0 })
export const name = style([cutOff, { fontWeight: fontWeights.bold }])
export const belowName = style([
  cutOff,
  { fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular, color: colors.neutral700 },
])

export const column = style({ minHeight: '2.75rem' })
