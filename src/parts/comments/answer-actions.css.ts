import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, spacings } from '~/kit/styles/tokens'

export const best = style({
  display: 'inline-flex',
  alignItems: 'center',
  gap: spacings.s4,
  paddingInline: spacings.s12,
  color: colors.positive,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
})
