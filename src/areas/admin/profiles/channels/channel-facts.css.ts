import { style } from '@vanilla-extract/css'
import { row } from '~/kit/styles/arranging.css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const reach = style([row, { fontVariantNumeric: 'tabular-nums' }])
export const divider = style({ width: borderWidths.default, height: spacings.s16, background: colors.neutral400 })

export const stream = row
export const address = style({ overflowWrap: 'anywhere' })
export const otherStreams = style({
  display: 'grid',
  gap: spacings.s8,
  maxWidth: '26rem',
  padding: spacings.s16,
})
