import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOffAfterThree } from '~/kit/styles/text.css'
import { colors, spacings } from '~/kit/styles/tokens'

export const block = style({ display: 'grid', gap: spacings.s4, minWidth: 0 })
export const title = style([cutOffAfterThree, { ...typographyCss('heading5'), overflowWrap: 'anywhere' }])
export const excerpt = style([cutOffAfterThree, { color: colors.neutral700, overflowWrap: 'anywhere' }])
