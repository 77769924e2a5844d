import { globalStyle, style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, shadows, spacings, zIndices } from '~/kit/styles/tokens'

export const editor = style({ display: 'grid', justifyItems: 'start', gap: spacings.s8 })
export const list = style({ display: 'grid', gap: spacings.s8, width: '100%' })
export const row = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  borderRadius: radii.md,
  selectors: {
    '&[data-dragged]': {
      position: 'relative',
      zIndex: zIndices.above,
      background: colors.neutral0,
      boxShadow: shadows.md,
    },
  },
})
/** Where the dragged choice would land. */
export const dropAbove = style({ boxShadow: `0 calc(-1 * ${borderWidths.fatter}) 0 ${colors.brand1}` })
export const dropBelow = style({ boxShadow: `0 ${borderWidths.fatter} 0 ${colors.brand1}` })

export const handle = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 44,
  height: 44,
  marginInline: '-12px -8px',
  borderRadius: radii.full,
  color: colors.neutral600,
  cursor: 'grab',
  touchAction: 'none',
  selectors: { '&:hover': { color: colors.neutral900 }, '&:disabled': { cursor: 'not-allowed' } },
})
export const number = style({
  flex: 'none',
  minWidth: 20,
  color: colors.neutral600,
  textAlign: 'center',
  fontVariantNumeric: 'tabular-nums',
})
export const text = style({ flex: 1 })
globalStyle(`${row} > :has(> ${text})`, { flex: 1 })
