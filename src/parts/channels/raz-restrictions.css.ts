import { style } from '@vanilla-extract/css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const rows = style({ display: 'grid' })
export const row = style({
  display: 'flex',
  flexWrap: 'wrap',
  justifyContent: 'space-between',
  columnGap: spacings.s16,
  paddingBlock: spacings.s4,
  borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}`,
})
