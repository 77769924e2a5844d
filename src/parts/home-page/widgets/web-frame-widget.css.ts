import { style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

export const frame = style({
  display: 'block',
  width: '100%',
  border: 0,
  // Written text may begin right in the corner.
  borderRadius: radii.sm,
  // Pages without a ground of their own count on white.
  background: colors.neutral0,
  selectors: { '[aria-busy=true] > &': { background: colors.neutral200 } },
})
