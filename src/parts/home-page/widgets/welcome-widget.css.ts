import { style } from '@vanilla-extract/css'
import { colors, mediaQueries, spacings } from '~/kit/styles/tokens'

/** On a phone it stands in line with what is written on the cards below, on a desk with their edges. */
export const greeting = style({
  // Japanese and Chinese greetings break after the comma.
  wordBreak: 'keep-all',
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'baseline',
  gap: `${spacings.s4} ${spacings.s20}`,
  paddingInline: spacings.s8,
  overflowWrap: 'anywhere',
  '@media': { [mediaQueries.tabletLandscape]: { paddingInline: 0 } },
})

export const day = style({ color: colors.neutral700 })
