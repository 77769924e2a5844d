import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const card = style({
  height: '100%',
  minHeight: 84,
  paddingInline: spacings.s12,
  borderRadius: radii.lg,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
})

/** One line, so that the strip stays as high while people scroll. */
export const note = style([cutOff, { display: 'block' }])
