import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { colors } from '~/kit/styles/tokens'

export const value = style({ flex: 1, minWidth: 0, ...textEllipsis(), lineHeight: 'inherit' })
export const placeholder = style({ color: colors.neutral600 })
