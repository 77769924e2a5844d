import { style, styleVariants } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const stacked = style({ display: 'grid', gap: spacings.s24 })

/** A card brings its own margins. */
export const place = styleVariants({
  default: [stacked],
  wide: [
    stacked,
    {
      marginTop: spacings.s64,
      '@media': { [mediaQueries.tabletLandscape]: { width: '100%', maxWidth: 770, marginInline: 'auto' } },
    },
  ],
})
