import { style } from '@vanilla-extract/css'

/** Always as high, so that nothing moves while people open locations and search. */
export const tallBody = style({ height: '60dvh' })
