import { style } from '@vanilla-extract/css'
import { softOnGrey } from '~/kit/styles/text.css'
import { spacings } from '~/kit/styles/tokens'

/** Above the table, in line with its boxes. On a phone it lies on the ground. */
export const count = style([softOnGrey, { paddingInline: spacings.s12, marginBlockEnd: spacings.s8 }])
