import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors } from '~/kit/styles/tokens'

export const line = style({ ...typographyCss('bodySm'), justifySelf: 'start', color: colors.neutral700 })
