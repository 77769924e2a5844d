/*
 * Centres the button that a block without tiles shows.
 */
import { style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

export const noTiles = style({
  display: 'grid',
  placeItems: 'center',
  minHeight: 120,
  borderRadius: radii.lg,
  background: colors.neutral200,
})
