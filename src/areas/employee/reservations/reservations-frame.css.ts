import { style } from '@vanilla-extract/css'
import { pageName } from '~/kit/layout/page-name.css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** Name, tabs and the button share a line where there is room. */
export const top = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
  minHeight: 52,
  '@media': { [mediaQueries.tabletPortrait]: { columnGap: spacings.s24 } },
})
export const name = style([
  pageName,
  { marginInlineEnd: 'auto', '@media': { [mediaQueries.tabletPortrait]: { marginInlineEnd: 0 } } },
])
export const tabs = style({
  order: 1,
  flex: '1 1 100%',
  minWidth: 0,
  '@media': { [mediaQueries.tabletPortrait]: { order: 0, flex: '1 1 0' } },
})
