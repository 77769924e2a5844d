import { style } from '@vanilla-extract/css'
import { row } from '~/kit/styles/arranging.css'

/** The button stands beside the box, not beside its label. */
export const fieldWithButton = style([row, { alignItems: 'end' }])
