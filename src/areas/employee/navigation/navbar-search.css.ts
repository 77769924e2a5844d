import { globalStyle, style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'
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

/** It takes the first letters while the real one is on its way. */
export const firstField = style({
  width: '100%',
  minHeight: 48,
  padding: `0 ${spacings.s16}`,
  border: `${borderWidths.default} solid ${colors.brand1}`,
  borderRadius: radii.full,
  background: colors.neutral0,
})

/** On a small tablet the menu needs the logo's room. */
globalStyle(`${home}:has(~ ${place})`, {
  '@media': { [`${mediaQueries.tabletPortrait} and (not ${mediaQueries.tabletLandscape})`]: { display: 'none' } },
})
