import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { spacings } from '~/kit/styles/tokens'

export const nameCell = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, minWidth: 0 })
export const name = cutOff
export const mark = style({ flex: 'none' })
