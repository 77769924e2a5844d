import { style } from '@vanilla-extract/css'
import { flatCard } from '~/kit/styles/surfaces.css'
import { text } from '~/kit/styles/text.css'
import { colors, fontSizes, mediaQueries, spacings } from '~/kit/styles/tokens'

export const cards = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 300px), 1fr))',
  gap: spacings.s16,
  listStyle: 'none',
  margin: 0,
  padding: 0,
})
export const place = style({ display: 'grid', minWidth: 0 })

export const card = style([
  flatCard,
  {
    display: 'grid',
    gridTemplateColumns: 'minmax(0, 1fr)',
    gridTemplateRows: 'auto 1fr auto',
    gap: spacings.s12,
    background: colors.neutral0,
    '@media': { [mediaQueries.tabletLandscape]: { background: colors.neutral100 } },
  },
])
export const top = style({ display: 'flex', alignItems: 'center', gap: spacings.s12 })
export const words = style({ flex: 1, display: 'grid', minWidth: 0 })
export const name = style([text.heading5, { margin: 0, overflowWrap: 'anywhere' }])
export const note = style({ fontSize: fontSizes.bodySm, color: colors.neutral700 })
