import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const row = style({ display: 'grid', gap: spacings.s12 })
export const people = style({
  position: 'relative',
  justifySelf: 'start',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minHeight: 44,
  maxWidth: '100%',
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
  textAlign: 'start',
})
