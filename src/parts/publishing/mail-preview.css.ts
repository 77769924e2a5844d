import { style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

export const mail = style({
  display: 'block',
  width: '100%',
  minHeight: 320,
  border: `1px solid ${colors.neutral300}`,
  borderRadius: radii.lg,
  background: colors.neutral0,
})
