import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { spacings } from '~/kit/styles/tokens'

/** Behind the filters and the order, wherever the bar has room. */
export const viewSwitch = style({ order: 1 })

export const nameCell = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, minWidth: 0 })
export const name = cutOff
export const mark = style({ flex: 'none' })
