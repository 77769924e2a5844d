import { style } from '@vanilla-extract/css'
import { pageName } from '~/kit/layout/page-name.css'
import { colors, mediaQueries, spacings } from '~/kit/styles/tokens'

export const page = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s8,
  '@media': { [mediaQueries.tabletLandscape]: { gap: spacings.s12 } },
})

export const bar = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: spacings.s8, minWidth: 0 })
export const title = style([
  pageName,
  { flex: 1, '@media': { [mediaQueries.tabletLandscape]: { flex: 'none', paddingInlineEnd: spacings.s12 } } },
])
export const views = style({
  vars: { '--tabs-ground': colors.neutral300 },
  flex: 1,
  minWidth: 0,
  '@media': { [mediaQueries.tabletLandscape]: { flex: 'none' } },
})
export const search = style({ flex: 1, minWidth: 160, maxWidth: 360, marginInlineStart: 'auto' })
