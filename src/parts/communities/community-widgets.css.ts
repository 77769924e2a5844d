import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const widgets = style({
  vars: { '--home-gap': spacings.s14 },
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: 'var(--home-gap)',
  minWidth: 0,
  selectors: { '&:empty': { display: 'none' } },
  '@media': { [mediaQueries.tabletLandscape]: { vars: { '--home-gap': spacings.s16 } } },
})
