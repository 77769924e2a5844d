import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { fontWeights, spacings } from '~/kit/styles/tokens'

export const name = style([cutOff, { fontWeight: fontWeights.bold }])
/** Below the list, so that it doesn't move under the finger with the first choice. */
export const chosen = style({ marginBlockStart: spacings.s16 })
