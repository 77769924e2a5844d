import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights } from '~/kit/styles/tokens'

export const channel = style({
  ...typographyCss('caption', { fontWeight: fontWeights.bold }),
  justifySelf: 'start',
  color: colors.neutral700,
})
export const title = style({ color: colors.neutral900 })
export const time = style({ ...typographyCss('caption'), color: colors.neutral600 })
