import { style } from '@vanilla-extract/css'
import { colors, mediaQueries, radii } from '~/kit/styles/tokens'

export const cover = style({
  position: 'relative',
  height: 160,
  overflow: 'hidden',
  borderRadius: radii.xl,
  background: colors.neutral200,
  '@media': { [mediaQueries.tabletPortrait]: { height: 260 } },
})
export const fill = style({ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' })
