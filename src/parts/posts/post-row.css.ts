import { style } from '@vanilla-extract/css'
import { cutOffAfterTwo } from '~/kit/styles/text.css'

/** A narrow column has no room for a title, or a time and a place, in one line. */
export const words = style([cutOffAfterTwo, { whiteSpace: 'normal' }])
