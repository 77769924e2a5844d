import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** As wide as in a feed. */
export const feeds = style({ columnWidth: 340, columnGap: spacings.s16 })
export const post = style({ breakInside: 'avoid', paddingBlockEnd: spacings.s16 })
