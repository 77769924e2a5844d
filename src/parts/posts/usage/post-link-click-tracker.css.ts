import { style } from '@vanilla-extract/css'

/** Takes no part in the layout of what is around it. */
export const unseen = style({ display: 'contents' })
