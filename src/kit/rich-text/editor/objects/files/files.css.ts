import { style } from '@vanilla-extract/css'

export const files = style({ vars: { '--tools-top': '10px' } })
/** Leaves room for the menu of them all. */
export const first = style({ selectors: { '&&': { paddingInlineEnd: 56 } } })

/** How far a file is stands below its name, which a phone has hardly room for. */
export const row = style({ flexWrap: 'wrap' })
export const state = style({ flexBasis: '100%' })
