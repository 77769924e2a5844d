import { style } from '@vanilla-extract/css'

/** Behind the filters and the order, wherever the bar has room. */
export const viewSwitch = style({ order: 1 })
