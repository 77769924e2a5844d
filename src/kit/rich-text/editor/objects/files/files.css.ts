import { style } from '@vanilla-extract/css'

export const files = style({ vars: { '--tools-top': '10px' } })
/** Leaves room for the menu of them all. */
export const first = style({ selectors: { '&&': { paddingInlineEnd: 56 } } })
