import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'
import { flatCard } from '~/kit/styles/surfaces.css'

export const neighbours = style({
  display: 'grid',
  gap: spacings.s12,
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' } },
})

export const previous = style([
  flatCard,
  { display: 'flex', alignItems: 'center', gap: spacings.s12, padding: spacings.s8, color: 'inherit' },
])
export const next = style([
  previous,
  {
    flexDirection: 'row-reverse',
    textAlign: 'end',
    '@media': {
      [mediaQueries.tabletPortrait]: { gridColumn: 2, selectors: { '&:only-child': { gridColumn: '1 / -1' } } },
    },
  },
])

export const picture = style({ flex: 'none', width: 72, height: 72, objectFit: 'cover', borderRadius: radii.md })
export const words = style({ flex: 1, minWidth: 0, display: 'grid', gap: spacings.s4, fontWeight: fontWeights.bold })
export const direction = style({
  display: 'inline-flex',
  alignItems: 'center',
  gap: spacings.s4,
  justifySelf: 'start',
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.regular,
  selectors: { [`${next} &`]: { justifySelf: 'end' } },
})
