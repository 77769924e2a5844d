import { style } from '@vanilla-extract/css'
import { tinted } from '~/kit/styles/surfaces.css'
import { colors, fontSizes, fontWeights, spacings } from '~/kit/styles/tokens'

export const block = style([tinted, { display: 'grid', gap: spacings.s14, minWidth: 0 }])
export const ticket = style({ display: 'flex', alignItems: 'center', gap: spacings.s14, minWidth: 0 })
export const past = style({ color: colors.neutral600, opacity: 0.8 })
export const day = style({ selectors: { '&&': { background: 'var(--wash)', boxShadow: 'none' } } })
export const words = style({ display: 'grid', gap: spacings.s2, minWidth: 0 })
export const facts = style({ color: colors.neutral600, fontSize: fontSizes.bodySm })
export const pending = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  color: colors.warning,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
})
