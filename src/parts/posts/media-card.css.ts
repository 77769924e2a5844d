import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const card = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  width: '100%',
  maxWidth: 480,
  padding: spacings.s8,
  borderRadius: radii.lg,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
  color: colors.neutral800,
  textAlign: 'start',
})
export const link = style({ selectors: { '&:hover': { background: colors.neutral100 } } })

export const words = style({ display: 'grid', flex: 1, minWidth: 0 })
export const title = style({ color: colors.neutral900, fontWeight: fontWeights.bold })
export const detail = style({ ...typographyCss('bodySm'), color: colors.neutral700 })
export const footer = style({ display: 'flex', alignItems: 'center', gap: spacings.s4, minWidth: 0 })
