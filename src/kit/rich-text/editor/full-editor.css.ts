import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** Beside the text, a mouse finds the handles of its objects. */
export const text = style({ '@media': { [mediaQueries.tabletPortrait]: { paddingInline: spacings.s40 } } })

export const whole = style({ display: 'contents' })
