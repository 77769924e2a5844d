import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, mediaQueries, radii, spacings, zIndices } from '~/kit/styles/tokens'

/** Stays in sight below thousands of locations. */
export const link = style({
  position: 'sticky',
  insetBlockEnd: 0,
  zIndex: zIndices.above,
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 48,
  marginBlockStart: spacings.s12,
  paddingInline: spacings.s12,
  borderRadius: radii.md,
  background: colors.neutral0,
  color: colors.neutral800,
  fontWeight: fontWeights.bold,
  selectors: { '&[aria-current]': { background: colors.neutral200 } },
  '@media': {
    [mediaQueries.tabletPortrait]: { minHeight: 44, fontSize: fontSizes.heading7 },
    [mediaQueries.hoverEnabled]: { selectors: { '&:hover': { background: colors.neutral100 } } },
  },
})
