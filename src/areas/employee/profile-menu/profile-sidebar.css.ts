import { style } from '@vanilla-extract/css'

/** Its arrow stands on the edge of the text, level with the title. */
export const back = style({ marginBlock: -7, marginInline: '-10px -6px' })
