import { style } from '@vanilla-extract/css'
import { colors } from '~/kit/styles/tokens'

export const rowDisabled = style({ color: colors.neutral600 })
