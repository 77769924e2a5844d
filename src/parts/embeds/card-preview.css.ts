import { style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

export const place = style({
  position: 'relative',
  width: '100%',
  aspectRatio: '16 / 9',
  overflow: 'hidden',
  borderRadius: radii.lg,
  background: colors.neutral200,
})
export const card = style({ position: 'absolute', border: 0 })
export const picture = style({ width: '100%', height: '100%', objectFit: 'contain' })
