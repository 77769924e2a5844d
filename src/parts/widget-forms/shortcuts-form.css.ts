import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const list = style({ display: 'grid', gap: spacings.s4 })
export const row = style({
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: spacings.s4,
})
/** Its fields stand below it. */
export const openRow = style({
  padding: spacings.s12,
  borderRadius: radii.lg,
  background: colors.neutral100,
  boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
})
export const fields = style({
  gridColumn: '1 / -1',
  display: 'grid',
  gap: spacings.s16,
  paddingBlockStart: spacings.s8,
})
