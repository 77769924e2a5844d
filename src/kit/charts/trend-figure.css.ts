import { style, styleVariants } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const figure = style({
  position: 'relative',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'end',
  columnGap: spacings.s8,
})
export const name = style({ gridColumn: '1 / -1', color: colors.neutral700, fontSize: fontSizes.bodySm })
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
