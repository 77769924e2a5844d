import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const unsent = style({ scrollMarginBlock: `${spacings.s96} ${spacings.s96}` })

const note = style({
  display: 'flex',
  alignItems: 'center',
  minHeight: 44,
  paddingInline: spacings.s12,
  fontSize: fontSizes.bodySm,
})
export const sending = style([note, { color: colors.neutral600 }])
export const failure = style([note, { columnGap: spacings.s4, flexWrap: 'wrap', color: colors.negative }])
