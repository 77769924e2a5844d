import { style } from '@vanilla-extract/css'

/** Several names take more than one line on a phone. */
export const missing = style({ justifySelf: 'start', textAlign: 'start' })
