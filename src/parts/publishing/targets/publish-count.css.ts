import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const counts = style({
  display: 'flex',
  flexWrap: 'wrap',
  gap: `${spacings.s4} ${spacings.s20}`,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
  fontVariantNumeric: 'tabular-nums',
})

export const counter = style({ display: 'inline-flex', alignItems: 'center', gap: spacings.s8, minHeight: 24 })
