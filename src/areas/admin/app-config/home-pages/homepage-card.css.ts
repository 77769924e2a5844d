import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const card = style({ display: 'grid', gap: spacings.s8, padding: spacings.s8 })

export const sketch = style({
  display: 'flex',
  gap: spacings.s8,
  height: 124,
  padding: spacings.s12,
  paddingBlockStart: spacings.s32,
  overflow: 'hidden',
  borderRadius: radii.md,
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

export const words = style({ display: 'grid', paddingInline: spacings.s4, paddingInlineEnd: 'var(--menu-room, 0px)' })
/** Shops of one chain may differ in their last word only. */
export const name = style([cutOffAfterTwo, typographyCss('heading6')])
export const note = style({ ...typographyCss('bodySm'), color: colors.neutral700 })
