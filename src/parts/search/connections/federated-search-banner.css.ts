import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const banner = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  paddingInlineEnd: spacings.s4,
  borderRadius: radii.lg,
  background: colors.brandPale,
})
export const invitation = style({
  display: 'flex',
  flex: 1,
  alignItems: 'center',
  gap: spacings.s12,
  minWidth: 0,
  minHeight: 56,
  padding: `${spacings.s8} ${spacings.s12}`,
  borderRadius: radii.lg,
  textAlign: 'start',
  cursor: 'pointer',
})
export const icon = style({ flex: 'none', color: colors.brand1 })
export const words = style({ flex: 1, display: 'flex', flexWrap: 'wrap', gap: `0 ${spacings.s12}`, minWidth: 0 })
export const connect = style({ marginInlineStart: 'auto', color: colors.brand1 })
