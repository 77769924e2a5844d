import { globalStyle, style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const sketch = style({
  display: 'flex',
  gap: spacings.s8,
  height: 124,
  padding: spacings.s12,
  paddingBlockStart: spacings.s32,
  overflow: 'hidden',
  borderRadius: radii.lg,
  background: `linear-gradient(var(--first) ${spacings.s20}, color-mix(in srgb, var(--first) 12%, ${colors.neutral0}) 0)`,
  borderBlockEnd: `${spacings.s8} solid var(--second)`,
})

export const column = style({ display: 'grid', alignContent: 'start', gap: spacings.s4, flex: 1 })
export const mainColumn = style([column, { flex: 2 }])

export const widget = style({
  height: spacings.s16,
  borderRadius: radii.sm,
  background: colors.neutral0,
  selectors: { '&:nth-child(2)': { height: spacings.s32 } },
})

// The menu stands beside the name.
globalStyle(`[role=row]:has(> [role=gridcell] ${sketch})`, { vars: { '--menu-margin': '132px auto' } })
