import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, shadows, zIndices } from '~/kit/styles/tokens'

export const row = style({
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
/** Where the dragged row would land. */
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
