import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const fields = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  padding: spacings.s16,
  '@media': { [mediaQueries.tabletPortrait]: { width: 380 } },
})
export const dayAndTime = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 3fr) minmax(0, 2fr)',
  gap: spacings.s8,
})
