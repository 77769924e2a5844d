import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const sentence = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  padding: spacings.s4,
  paddingInlineStart: spacings.s12,
  border: `${borderWidths.default} solid ${colors.neutral300}`,
  borderRadius: radii.md,
})
