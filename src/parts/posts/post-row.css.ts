import { style } from '@vanilla-extract/css'
import { cutOffAfterTwo } from '~/kit/styles/text.css'

/** A narrow column has no room for a title in one line. */
export const title = style([cutOffAfterTwo, { whiteSpace: 'normal' }])
