import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'
import { ink } from './ink'

export const footer = style({
  ...typographyCss('caption'),
  display: 'flex',
  flexWrap: 'wrap',
  columnGap: spacings.s8,
  padding: `${spacings.s8} ${spacings.s12}`,
  color: ink(colors.neutral700),
})
