import { globalStyle, style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const nameCell = style({ display: 'flex', alignItems: 'center', gap: spacings.s14, minWidth: 0 })
export const words = style({
  display: 'grid',
  justifyItems: 'start',
  minWidth: 0,
  paddingInlineEnd: `calc(var(--menu-room, 0px) - ${spacings.s8})`,
})
globalStyle(`[role=row]:has(> [role=gridcell] > article > ${words})`, {
  vars: { '--menu-inset': spacings.s8, '--menu-margin': 'auto' },
})
export const name = style([cutOff, { maxWidth: '100%', fontWeight: fontWeights.bold }])
export const note = style([
  cutOff,
  { maxWidth: '100%', fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular, color: colors.neutral700 },
])

export const face = style({ position: 'relative', flex: 'none', display: 'flex' })
export const here = style({
  position: 'absolute',
  insetBlockEnd: 0,
  insetInlineEnd: 0,
  width: 14,
  height: 14,
  borderRadius: radii.full,
  border: `${borderWidths.fat} solid ${colors.neutral0}`,
  background: colors.positive,
})
