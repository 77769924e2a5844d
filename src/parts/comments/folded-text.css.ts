import { style } from '@vanilla-extract/css'
import { colors, fontWeights, lineHeights, spacings } from '~/kit/styles/tokens'

export const place = style({ position: 'relative' })

/** Whoever goes through it with the keyboard gets to see all of it. */
export const folded = style({
  maxHeight: `calc(10em * ${lineHeights.regular})`,
  overflow: 'clip',
  selectors: { '&:has(:focus-visible)': { maxHeight: 'none' } },
})

export const more = style({
  position: 'absolute',
  insetBlockEnd: 0,
  insetInlineEnd: 0,
  minHeight: 24,
  paddingInlineStart: spacings.s40,
  background: `linear-gradient(to right, transparent, ${colors.neutral200} 23%)`,
  color: colors.brand1,
  fontWeight: fontWeights.bold,
  cursor: 'pointer',
  selectors: {
    '&:dir(rtl)': { background: `linear-gradient(to left, transparent, ${colors.neutral200} 23%)` },
    // A finger needs more room than the word.
    '&::after': { content: '', position: 'absolute', inset: `calc(-1 * ${spacings.s10}) calc(-1 * ${spacings.s8})` },
  },
})
