import { style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

export const frame = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  overflow: 'hidden',
  borderRadius: radii.lg,
  background: `var(--wash, ${colors.neutral200})`,
})

export const picture = style({ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' })
