import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontWeights, radii, shadows, spacings } from '~/kit/styles/tokens'

export const calendar = style({ display: 'grid', gap: spacings.s16, width: 'fit-content', maxWidth: '100%' })
export const surface = style({
  padding: spacings.s16,
  borderRadius: radii.lg,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.sm}`,
})
export const footer = style({
  display: 'flex',
  alignItems: 'center',
  flexWrap: 'wrap',
  gap: spacings.s16,
  paddingTop: spacings.s16,
  borderTop: `${borderWidths.default} solid ${colors.neutral200}`,
})
export const rangeText = style({ flex: 1, fontWeight: fontWeights.bold })
export const buttons = style({ display: 'flex', gap: spacings.s8 })
