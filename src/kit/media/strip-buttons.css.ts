import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const buttons = style({
  display: 'none',
  '@media': { [mediaQueries.hoverEnabled]: { display: 'contents' } },
})

const button = style({ position: 'absolute', insetBlock: 0, marginBlock: 'auto' })
export const previous = style([button, { insetInlineStart: spacings.s8 }])
export const next = style([button, { insetInlineEnd: spacings.s8 }])
