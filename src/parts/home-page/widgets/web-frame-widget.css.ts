import { style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

export const frame = style({
  display: 'block',
  width: '100%',
  border: 0,
  borderRadius: radii.lg,
  background: colors.neutral200,
})
