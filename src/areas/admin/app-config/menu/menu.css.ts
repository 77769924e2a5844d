import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

/** Stands in for the edge of the app, where the menu lies. */
export const bar = style({
  display: 'flex',
  padding: spacings.s8,
  borderRadius: radii.lg,
  background: colors.neutral200,
})
