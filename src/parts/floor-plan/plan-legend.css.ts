import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const legend = style({
  display: 'grid',
  gap: spacings.s12,
  padding: spacings.s20,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
  '@media': {
    [mediaQueries.tabletPortrait]: {
      display: 'flex',
      flexWrap: 'wrap',
      gap: `${spacings.s8} ${spacings.s24}`,
      padding: 0,
    },
  },
})

export const entry = style({ display: 'flex', alignItems: 'center', gap: spacings.s8 })

export const swatch = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 28,
  height: 22,
  borderRadius: radii.sm,
})
