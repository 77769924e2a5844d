import { style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

/** As high as a finger. */
export const range = style({
  width: '100%',
  height: 32,
  margin: 0,
  accentColor: colors.brand1,
  borderRadius: radii.md,
  cursor: 'pointer',
})
