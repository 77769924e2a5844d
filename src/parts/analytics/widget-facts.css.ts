/*
 * Styles for a total and the rows below it, each with its label at one end and its value at the
 * other.
 */
import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontSizes, fontWeights, spacings } from '~/kit/styles/tokens'

/**
 * Digits of equal width keep the values lined up from row to row.
 */
export const facts = style({ display: 'grid', gap: spacings.s8, fontVariantNumeric: 'tabular-nums' })
export const main = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'baseline', columnGap: spacings.s8 })
export const label = style({ color: colors.neutral700, fontSize: fontSizes.bodySm })

export const fact = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s12,
  minHeight: 40,
  borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}`,
})
export const value = style({ fontWeight: fontWeights.bold })
