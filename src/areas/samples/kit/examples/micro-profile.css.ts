import { style } from '@vanilla-extract/css'
import { colors, radii, shadows, spacings } from '~/kit/styles/tokens'

/** The surface on which the card opens beside a name. */
export const floatingCard = style({
  width: '336px',
  maxWidth: '100%',
  boxSizing: 'border-box',
  padding: spacings.s8,
  background: colors.neutral0,
  borderRadius: radii.lg,
  boxShadow: shadows.lg,
})
