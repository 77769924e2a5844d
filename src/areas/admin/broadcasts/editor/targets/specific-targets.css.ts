import { style } from '@vanilla-extract/css'

/** At the end of the row, and of the first line of a phone's card. */
export const clearCell = style({ selectors: { '&&&': { order: 0, padding: 0, justifySelf: 'end' } } })
