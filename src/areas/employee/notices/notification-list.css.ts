import { style } from '@vanilla-extract/css'

/** Lines of text are no longer than people like to read. */
export const column = style({ width: '100%', maxWidth: 720 })
