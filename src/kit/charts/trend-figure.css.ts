import { style, styleVariants } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const figure = style({
  position: 'relative',
  display: 'flex',
  // In large text the change stands below the number.
  flexWrap: 'wrap',
  justifyContent: 'space-between',
  alignItems: 'end',
  columnGap: spacings.s8,
})
export const name = style({ width: '100%', color: colors.neutral700, fontSize: fontSizes.bodySm })
export const number = style({ whiteSpace: 'nowrap', fontVariantNumeric: 'tabular-nums' })

const changed = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  paddingBlockEnd: spacings.s4,
  fontSize: fontSizes.bodySm,
  fontVariantNumeric: 'tabular-nums',
})
/** Readable on tinted ground, too. */
const deepen = (color: string) => `color-mix(in oklab, ${color} 88%, ${colors.brand3})`

export const change = styleVariants({
  up: [changed, { color: deepen(colors.positive) }],
  down: [changed, { color: deepen(colors.negative) }],
  same: [changed, { color: colors.neutral700 }],
})

export const icon = style({ flex: 'none' })
