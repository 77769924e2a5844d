import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { colors, radii, spacings } from '~/kit/styles/tokens'

/** Reads from the left in every language, as clocks do. */
export const parts = style({ display: 'flex', flex: 1, minWidth: 0, gap: spacings.s12, direction: 'ltr' })

export const part = style({ display: 'flex', alignItems: 'baseline', gap: spacings.s4, color: colors.neutral700 })

export const number = style({
  boxSizing: 'content-box',
  padding: `${spacings.s12} ${spacings.s2}`,
  marginInlineStart: `calc(-1 * ${spacings.s2})`,
  marginBlock: `calc(-1 * ${spacings.s12})`,
  border: 0,
  outline: 0,
  borderRadius: radii.sm,
  background: 'none',
  color: colors.neutral900,
  textAlign: 'end',
  fontVariantNumeric: 'tabular-nums',
  selectors: { '&::placeholder': { color: colors.neutral600, opacity: 1 } },
})

/** Stands there instead of three zeros until somebody comes to type. */
export const placeholder = style({
  ...textEllipsis(),
  position: 'absolute',
  insetInline: spacings.s14,
  lineHeight: 'inherit',
  color: colors.neutral600,
  pointerEvents: 'none',
  selectors: { ':focus-within > &': { display: 'none' } },
})
export const covered = style({ selectors: { ':not(:focus-within) > &': { opacity: 0 } } })
