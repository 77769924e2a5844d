import { globalStyle, style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** One row on a phone, so that the button below is in sight. */
export const lengths = style([
  scrollSideways,
  {
    vars: { '--edge': spacings.s24 },
    flexWrap: 'nowrap',
    '@media': { [mediaQueries.tabletLandscape]: { flexWrap: 'wrap' } },
  },
])
globalStyle(`${lengths} > *`, { flex: 'none' })
