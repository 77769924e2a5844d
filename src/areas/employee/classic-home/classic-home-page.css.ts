import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

/** A section that has gone leaves no gap. */
const part = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignContent: 'start',
  gap: spacings.s24,
  selectors: { '&:not(:empty)': { marginBlockEnd: spacings.s24 } },
})
export const banner = style([part, { '@media': { [onDesk]: { gridArea: 'banner' } } }])
export const workplace = style([part, { '@media': { [onDesk]: { gridArea: 'workplace' } } }])
export const news = style([
  part,
  // Its strips end before what stands beside them.
  { '@media': { [onDesk]: { vars: { '--edge': spacings.s12 }, gridArea: 'news' } } },
])

/** One below the other; on a desk, what people need today stands beside the news. */
export const home = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  '@media': {
    [onDesk]: {
      selectors: {
        [`&:has(> ${news})`]: {
          gridTemplate: '"banner workplace" auto "news workplace" 1fr / minmax(0, 1fr) 336px',
          columnGap: spacings.s24,
        },
      },
    },
  },
})
