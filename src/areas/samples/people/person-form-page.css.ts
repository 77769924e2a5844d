import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, shadows, spacings } from '~/kit/styles/tokens'

export const preview = style({
  padding: spacings.s8,
  borderRadius: radii.lg,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.md}`,
})
export const loadingPreview = style({ height: 340, borderRadius: radii.lg })
export const loadingField = style({ display: 'grid', gap: spacings.s8 })
