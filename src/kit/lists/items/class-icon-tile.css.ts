import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const frame = style({
  display: 'block',
  flex: 'none',
  width: 48,
  height: 48,
  marginInlineEnd: spacings.s12,
  borderRadius: radii.md,
  overflow: 'hidden',
})
export const withoutMargin = style({ marginInlineEnd: 0 })

export const picture = style({ width: '100%', height: '100%', objectFit: 'cover' })

export const tile = style({
  display: 'grid',
  placeItems: 'center',
  width: '100%',
  height: '100%',
  borderRadius: radii.md,
  background: colors.brandPale,
  color: colors.brand1,
})
