import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** A phone has the bar above the page. The arrow stands in line with the cards. */
export const backOnDesk = style({
  display: 'none',
  marginInlineStart: `calc(-1 * ${spacings.s16})`,
  '@media': { [mediaQueries.tabletLandscape]: { display: 'inline-flex', justifySelf: 'start' } },
})
