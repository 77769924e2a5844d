import { style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

export const page = style({ display: 'grid', gap: spacings.s20, padding: `${spacings.s20} ${spacings.s20}` })
export const lines = style({ display: 'grid', gap: spacings.s12 })
export const line = style({
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr)',
  gap: spacings.s12,
  color: colors.neutral700,
})
