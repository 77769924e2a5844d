import { style } from '@vanilla-extract/css'

/** One alone would fill the page. */
export const single = style({ width: '100%', maxWidth: 560 })
