import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, spacings } from '~/kit/styles/tokens'

export const line = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  minWidth: 0,
  maxWidth: '100%',
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.regular,
  color: colors.neutral700,
})
export const rest = style({ flex: 'none' })
