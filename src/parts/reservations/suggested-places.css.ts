import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights } from '~/kit/styles/tokens'

export const title = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  alignSelf: 'center',
  flex: 'none',
  color: colors.neutral700,
})
