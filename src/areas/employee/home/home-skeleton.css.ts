import { style } from '@vanilla-extract/css'
import { fontSizes, mediaQueries, spacings } from '~/kit/styles/tokens'

export const page = style({ display: 'grid', gap: spacings.s24 })
export const greeting = style({ fontSize: fontSizes.heading1 })

export const columns = style({
  display: 'grid',
  alignItems: 'start',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  '@media': {
    [mediaQueries.tabletLandscape]: { gridTemplateColumns: 'minmax(0, 1fr) 336px', gap: spacings.s24 },
    [mediaQueries.desktop]: { gridTemplateColumns: '248px minmax(0, 1fr) 336px' },
  },
})
