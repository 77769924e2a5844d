import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** Names need more room than the button has. */
export const picker = style({
  paddingInline: spacings.s16,
  '@media': { [mediaQueries.tabletPortrait]: { width: 344, paddingInline: 0 } },
})
