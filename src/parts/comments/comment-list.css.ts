import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const list = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s12 })

/** A link can lead to it. */
export const entry = style({
  scrollMarginBlock: spacings.s96,
  borderRadius: radii.lg,
  outlineOffset: spacings.s4,
  selectors: { '&:focus:not(:focus-visible)': { outline: 'none' } },
})

export const more = style({
  display: 'grid',
  justifyItems: 'center',
  gap: spacings.s8,
  paddingBlockStart: spacings.s16,
  boxShadow: `inset 0 ${borderWidths.default} ${colors.neutral200}`,
})
