import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const count = style({
  ...typographyCss('bodySm'),
  // It is there before its text, so that the rows don't jump.
  minBlockSize: '1lh',
  marginBlockEnd: spacings.s8,
  color: colors.neutral700,
})
