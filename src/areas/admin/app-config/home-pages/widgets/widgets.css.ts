import { style } from '@vanilla-extract/css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const row = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  minHeight: 60,
  selectors: { '& + &': { borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}` } },
})
export const widget = style({ flex: 1, minWidth: 0 })
