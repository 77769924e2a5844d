import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** On a phone, other buttons stand beside it. */
export const button = style({
  '@media': {
    [`not all and ${mediaQueries.tabletPortrait}`]: {
      selectors: { '&&': { paddingInline: `${spacings.s12} ${spacings.s8}` } },
    },
  },
})

export const fields = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  padding: spacings.s16,
  '@media': { [mediaQueries.tabletPortrait]: { width: 380 } },
})
export const dayAndTime = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 3fr) minmax(0, 2fr)',
  gap: spacings.s8,
})
