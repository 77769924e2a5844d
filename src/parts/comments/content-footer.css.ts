import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** As wide as the social bar. At the end of a card, the field ends like that. */
export const footer = style({
  borderRadius: 'inherit',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s24,
  '@media': { [mediaQueries.tabletLandscape]: { width: '100%', maxWidth: 770, marginInline: 'auto' } },
})
