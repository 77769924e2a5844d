import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

/** Shows the country's number; the device's own list of countries lies over it. */
export const country = style({
  position: 'relative',
  display: 'inline-flex',
  alignItems: 'center',
  gap: spacings.s4,
  flex: 'none',
  borderRadius: radii.sm,
  fontVariantNumeric: 'tabular-nums',
  selectors: {
    '[data-disabled] > &': { color: colors.neutral700 },
    '&:focus-within': { outline: `${borderWidths.fatter} solid ${colors.brand1}`, outlineOffset: spacings.s4 },
  },
})
export const countries = style({
  position: 'absolute',
  insetBlock: '-11px',
  insetInline: '-14px 0',
  opacity: 0,
  cursor: 'pointer',
})
/** Digits read from the left everywhere, but stand where the field begins. */
export const number = style({ selectors: { '[dir=rtl] &': { textAlign: 'end' } } })
