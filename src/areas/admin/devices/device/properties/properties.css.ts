import { style } from '@vanilla-extract/css'
import { colors } from '~/kit/styles/tokens'

export const disabled = style({ color: colors.neutral600, textDecoration: 'line-through' })
