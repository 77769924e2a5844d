import { style } from '@vanilla-extract/css'
import { soft } from '~/kit/styles/text.css'
import { spacings } from '~/kit/styles/tokens'

/** Above the table, in line with its boxes. */
export const count = style([soft, { paddingInline: spacings.s12, marginBlockEnd: spacings.s8 }])
