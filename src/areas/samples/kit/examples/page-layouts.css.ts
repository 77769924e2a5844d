import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii } from '~/kit/styles/tokens'

/** A page within the page. */
export const window = style({
  vars: { '--page-height': '600px' },
  height: 600,
  overflow: 'auto',
  borderRadius: radii.xl,
  background: colors.neutral100,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral300}`,
})
