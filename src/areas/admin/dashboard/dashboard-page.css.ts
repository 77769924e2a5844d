import { globalStyle, style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const widgets = style({
  display: 'grid',
  gap: spacings.s16,
  // On a phone all cards are as wide as a page's sections.
  marginInline: `calc(-1 * ${spacings.s4})`,
  '@media': { [mediaQueries.tabletLandscape]: { gap: spacings.s24, marginInline: 0 } },
})
globalStyle(`${widgets}${widgets} > *`, { marginInline: 0 })
