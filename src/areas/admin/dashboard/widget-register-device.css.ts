import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const registration = style({
  display: 'grid',
  gap: spacings.s16,
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'minmax(0, 1fr) 240px', gap: spacings.s32 } },
})
