import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const tabs = style({ marginBlockEnd: spacings.s12 })

/** Level with the last line of a card's words. */
export const posts = style({ vars: { '--menu-inset': spacings.s8 } })
