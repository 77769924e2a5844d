import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const files = style({
  position: 'relative',
  display: 'grid',
  gap: spacings.s8,
  padding: 0,
  margin: 0,
  listStyle: 'none',
})
export const entry = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, minWidth: 0 })
export const file = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  flex: 1,
  minWidth: 0,
  minHeight: 56,
  paddingBlock: spacings.s8,
  paddingInline: `${spacings.s12} ${spacings.s16}`,
  borderRadius: radii.md,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, inset 0 -2px 0 ${colors.neutral300}`,
  color: colors.neutral900,
  textAlign: 'start',
  selectors: { '&:hover': { background: colors.neutral100 } },
})
export const picture = style({ width: 40, height: 40, marginInline: -4, borderRadius: radii.sm, objectFit: 'cover' })
export const words = style({ display: 'grid', flex: 1, minWidth: 0 })
export const name = style([cutOff, { fontWeight: fontWeights.bold }])
export const size = style({ color: colors.neutral600, fontSize: fontSizes.bodySm })
