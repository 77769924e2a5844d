import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const plan = style({
  display: 'block',
  width: '100%',
  // Where the home page gives no height.
  aspectRatio: '3 / 2',
  overflow: 'hidden',
  borderRadius: radii.lg,
  background: colors.neutral200,
  cursor: 'pointer',
})

/** All of the floor, on the ground that it has on the map. */
export const picture = style({ width: '100%', height: '100%', padding: spacings.s12, objectFit: 'contain' })
