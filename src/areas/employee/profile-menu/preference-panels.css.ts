import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** Its texts stand in line with the title. */
export const longList = style({
  marginInline: `calc(-1 * ${spacings.s16})`,
  '@media': { [mediaQueries.tabletPortrait]: { marginInline: `calc(-1 * ${spacings.s12})` } },
})
