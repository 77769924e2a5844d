import { style } from '@vanilla-extract/css'

/** A few rows of a long tree. */
export const fewRows = style({ maxHeight: 320, overflowY: 'auto' })
