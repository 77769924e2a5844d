import { style } from '@vanilla-extract/css'
import { card } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const place = style({
  minWidth: 0,
  selectors: {
    // A card's own edge is enough.
    [`&[data-ruled]:not(:first-child):not(:has(> ${card}))`]: {
      borderBlockStart: `${borderWidths.default} solid ${colors.neutral300}`,
      paddingBlockStart: spacings.s24,
    },
    // It had nothing to show last time, so it takes no place until it has. Cut off, a lazy frame would never load.
    '&[data-unseen]': {
      position: 'relative',
      height: 0,
      visibility: 'hidden',
      marginBlockEnd: 'calc(-1 * var(--home-gap))',
    },
    '&[data-selected]': {
      outline: `${borderWidths.fat} solid ${colors.brand1}`,
      outlineOffset: spacings.s4,
      borderRadius: radii.xl,
    },
  },
})

/** Half above what stands next. */
export const late = style({
  position: 'absolute',
  zIndex: 2,
  insetBlockStart: `calc(-1 * ${spacings.s20})`,
  insetInline: 0,
  width: 'fit-content',
  maxWidth: '100%',
  marginInline: 'auto',
  visibility: 'visible',
})
