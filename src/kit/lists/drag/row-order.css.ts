import { style } from '@vanilla-extract/css'
import { visuallyHiddenCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const handle = style({
  display: 'grid',
  placeItems: 'center',
  width: 44,
  height: 44,
  marginInline: -8,
  borderRadius: radii.full,
  color: colors.neutral600,
  cursor: 'grab',
  touchAction: 'none',
  selectors: {
    '&:hover': { color: colors.neutral900 },
    '&[aria-pressed=true]': { background: colors.brandPale, color: colors.brand1, cursor: 'grabbing' },
  },
})
export const announced = style(visuallyHiddenCss())

export const place = style({
  width: 56,
  height: 44,
  padding: `0 ${spacings.s8}`,
  border: `${borderWidths.default} solid ${colors.neutral500}`,
  borderRadius: radii.md,
  background: colors.neutral0,
  boxShadow: `inset 0 3px 0 ${colors.neutral200}`,
  fontVariantNumeric: 'tabular-nums',
  textAlign: 'center',
  selectors: {
    '&:focus': {
      outline: `${borderWidths.fatter} solid color-mix(in oklab, ${colors.brand1} 28%, ${colors.neutral0})`,
      borderColor: colors.brand1,
      boxShadow: 'none',
    },
  },
})
