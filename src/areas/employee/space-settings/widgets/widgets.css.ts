import { style } from '@vanilla-extract/css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const top = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  minWidth: 0,
  marginBlockEnd: spacings.s12,
})
export const row = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minHeight: 64,
  selectors: { '& + &': { borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}` } },
})
export const widget = style({ flex: 1, minWidth: 0 })
export const disabled = style([widget, { color: colors.neutral600 }])
