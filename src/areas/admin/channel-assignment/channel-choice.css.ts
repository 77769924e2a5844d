import { style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

export const note = style({ marginBlockEnd: spacings.s16, color: colors.neutral700 })
