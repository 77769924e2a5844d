import { globalStyle, style } from '@vanilla-extract/css'
import { mediaQueries } from '~/kit/styles/tokens'
import { home } from './organisation-logo.css'

/** On a phone it has the bar to itself, but for the way back. */
export const place = style({
  flex: 1,
  minWidth: 0,
  '@media': {
    [mediaQueries.tabletPortrait]: { flex: '0 1 280px' },
    [mediaQueries.tabletLandscape]: { flexBasis: 360 },
  },
})

/** On a small tablet the menu needs the logo's room. */
globalStyle(`${home}:has(~ ${place})`, {
  '@media': { [`${mediaQueries.tabletPortrait} and (not ${mediaQueries.tabletLandscape})`]: { display: 'none' } },
})
