import { style } from '@vanilla-extract/css'
import { card as sheet, tinted } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, durations, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

export const card = style([
  sheet,
  tinted,
  {
    display: 'grid',
    gridTemplateColumns: 'minmax(0, 1fr)',
    gap: spacings.s14,
    paddingBlockEnd: spacings.s8,
    cursor: 'pointer',
    transition: `box-shadow ${durations.fast}`,
    selectors: {
      '&:hover': { boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.md}` },
    },
    '@media': { [mediaQueries.tabletLandscape]: { padding: `${spacings.s24} ${spacings.s24} ${spacings.s8}` } },
  },
])

export const picture = style({
  width: '100%',
  height: 200,
  objectFit: 'cover',
  borderRadius: radii.lg,
  background: colors.neutral200,
  '@media': { [mediaQueries.tabletPortrait]: { height: 280 } },
})

export const bar = style({
  marginInline: `calc(-1 * ${spacings.s8})`,
  paddingInline: spacings.s8,
  paddingBlockStart: spacings.s4,
  borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}`,
})
