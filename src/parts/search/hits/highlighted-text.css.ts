import { style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

export const match = style({
  margin: '0 -1px',
  padding: '0 1px',
  borderRadius: radii.sm,
  background: `color-mix(in srgb, ${colors.brand1} 16%, transparent)`,
  color: 'inherit',
})
