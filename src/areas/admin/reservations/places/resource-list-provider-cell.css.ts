import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { mediaQueries, radii } from '~/kit/styles/tokens'

export const cell = style({ display: 'grid', minWidth: 0, justifyItems: 'start' })

/** A card has room only for what is wrong. */
export const name = style([
  cutOff,
  { display: 'none', maxWidth: '100%', '@media': { [mediaQueries.tabletLandscape]: { display: 'block' } } },
])

/** The badge is smaller than what a finger needs. */
export const warning = style({
  position: 'relative',
  borderRadius: radii.full,
  cursor: 'pointer',
  selectors: { '&::after': { content: '', position: 'absolute', insetBlock: -10, insetInline: -4 } },
})
