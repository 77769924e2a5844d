import { globalStyle, style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

export const editor = style({ display: 'grid', justifyItems: 'start', gap: spacings.s8 })
export const list = style({ display: 'grid', gap: spacings.s8, width: '100%' })
export const row = style({ display: 'flex', alignItems: 'center', gap: spacings.s8 })
export const number = style({
  flex: 'none',
  minWidth: 20,
  color: colors.neutral600,
  textAlign: 'center',
  fontVariantNumeric: 'tabular-nums',
})
export const text = style({ flex: 1 })
globalStyle(`${row} > :has(> ${text})`, { flex: 1 })
