import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const rows = style({ position: 'relative' })

export const row = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 64,
  paddingInline: `${spacings.s12} ${spacings.s8}`,
  borderRadius: radii.md,
  cursor: 'pointer',
  selectors: { '&:hover': { background: colors.neutral100 } },
})
export const placedRow = style([row, { position: 'absolute', insetInline: 0 }])

/** Stays in sight above those that it stands for. */
export const all = style([
  row,
  {
    position: 'sticky',
    insetBlockStart: 0,
    zIndex: 1,
    minHeight: 52,
    borderRadius: 0,
    borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}`,
    background: colors.neutral0,
    fontWeight: fontWeights.bold,
  },
])
export const words = style({ display: 'grid', minWidth: 0 })
