import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const swatches = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s4 })

export const swatch = style({
  display: 'grid',
  placeItems: 'center',
  width: 44,
  height: 44,
  cursor: 'pointer',
  selectors: { '&[data-disabled]': { cursor: 'not-allowed', opacity: 0.5 } },
})

export const color = style({
  display: 'grid',
  placeItems: 'center',
  width: 36,
  height: 36,
  borderRadius: radii.full,
  boxShadow: `inset 0 -3px 0 color-mix(in srgb, ${colors.brand3} 18%, transparent)`,
  selectors: {
    [`${swatch}[data-selected] &`]: {
      width: 32,
      height: 32,
      boxShadow: 'none',
      outline: `${borderWidths.fatter} solid ${colors.neutral900}`,
      outlineOffset: spacings.s2,
    },
    [`${swatch}[data-focus-visible] &`]: {
      outline: `${borderWidths.fatter} solid ${colors.brand1}`,
      outlineOffset: spacings.s2,
    },
  },
})
