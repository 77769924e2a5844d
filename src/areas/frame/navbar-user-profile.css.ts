import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { colors } from '~/kit/styles/tokens'
import { entry } from './console-navigation.css'
import { ink } from './ink'

export const person = style([entry, { flex: 'none' }])
export const name = style({ ...textEllipsis(), flex: 1 })
export const arrows = style({ flex: 'none', color: ink(colors.neutral600) })
