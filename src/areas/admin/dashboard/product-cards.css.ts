import { globalStyle, style, type StyleRule } from '@vanilla-extract/css'
import { flatCard } from '~/kit/styles/surfaces.css'
import { colors, fontSizes, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const wide = mediaQueries.tabletPortrait

export const products = style({
  display: 'grid',
  gap: spacings.s16,
  '@media': {
    [wide]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' },
    [mediaQueries.tabletLandscape]: { gridTemplateColumns: 'repeat(3, minmax(0, 1fr))' },
    [mediaQueries.desktop]: { gridTemplateColumns: 'repeat(4, minmax(0, 1fr))' },
  },
})

/** On a desk, where several stand beside each other. */
function inList(rule: StyleRule) {
  return { [wide]: { selectors: { [`${products} &`]: rule } } }
}

// Those in a row are equally high.
globalStyle(`${products} > li`, { display: 'grid' })

/** The picture stands beside the words, so that more than one fits on a phone. */
export const product = style([
  flatCard,
  {
    display: 'grid',
    gridTemplateColumns: '88px minmax(0, 1fr)',
    gap: spacings.s12,
    padding: spacings.s8,
    '@media': inList({ gridTemplateColumns: 'minmax(0, 1fr)', gridTemplateRows: 'auto 1fr' }),
  },
])

/** A card that is opened by its name has a surface already. */
export const opened = style({ '@media': { [wide]: { padding: 0 } } })

export const picture = style({
  width: '100%',
  height: 88,
  objectFit: 'cover',
  borderRadius: radii.md,
  '@media': inList({ height: 'auto', aspectRatio: '16 / 10' }),
})

export const words = style({
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s8,
  minWidth: 0,
  paddingBlock: `${spacings.s4} ${spacings.s8}`,
  paddingInline: `0 ${spacings.s8}`,
  '@media': inList({ padding: `0 ${spacings.s12} ${spacings.s12}` }),
})

/** One after the other, and in the list below each other where there is room. */
export const features = style({
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
  '@media': inList({ display: 'grid', gap: spacings.s4, paddingInlineStart: spacings.s16, listStyle: 'disc' }),
})

export const feature = style({
  display: 'inline',
  selectors: { '&:not(:last-child)::after': { content: '" · "' } },
  '@media': {
    [wide]: {
      selectors: {
        [`${products} &`]: { display: 'list-item' },
        [`${products} &:not(:last-child)::after`]: { content: 'none' },
      },
    },
  },
})

export const buttons = style({
  display: 'flex',
  flexWrap: 'wrap',
  gap: spacings.s8,
  marginBlockStart: 'auto',
  paddingBlockStart: spacings.s8,
})
