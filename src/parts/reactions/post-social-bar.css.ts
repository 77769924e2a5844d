import { style, styleVariants } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const stacked = style({ display: 'grid', gap: spacings.s24 })

export const place = styleVariants({
  default: [stacked],
  wide: [
    stacked,
    { '@media': { [mediaQueries.tabletLandscape]: { width: '100%', maxWidth: 770, marginInline: 'auto' } } },
  ],
})
