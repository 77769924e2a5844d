import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, mediaQueries, radii, spacings, zIndices } from '~/kit/styles/tokens'

/** Scrolls by itself: the list beside it may be endless. */
export const sidebar = style({
  vars: { '--tree-width': '0' },
  // The page's title stands above it.
  maxHeight: `calc(var(--page-height, 100dvh) - 2 * ${spacings.s64} - ${spacings.s24})`,
  // Its search stands in line with that of the list.
  margin: `calc(-1 * ${spacings.s4})`,
  marginBlockEnd: 0,
  paddingInline: spacings.s4,
  overflow: 'auto',
  scrollbarWidth: 'thin',
  scrollbarColor: `${colors.neutral300} transparent`,
})

/** Names of places are longer than those of settings. */
export const columns = style({ vars: { '--side-width': '264px' } })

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
  '@media': {
    [mediaQueries.tabletPortrait]: { minHeight: 44, fontSize: fontSizes.heading7 },
    [mediaQueries.hoverEnabled]: { selectors: { '&:hover': { background: colors.neutral100 } } },
  },
})
