import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** The name above a page for everybody. On a phone all begin in line with the words on the cards below. */
export const pageName = style({
  ...typographyCss('heading3'),
  paddingInlineStart: spacings.s8,
  '@media': { [mediaQueries.tabletLandscape]: { ...typographyCss('heading2'), paddingInlineStart: 0 } },
})
