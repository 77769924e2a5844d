/*
 * Styles for the rule editor: paired fields, the preview sentence and the list of kinds. Both
 * grids have one column at first and two equal ones from the tablet query on.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** Two fields that belong together. */
export const pair = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  alignItems: 'start',
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' } },
})

/** What employees will read, always in sight. */
export const preview = style({
  display: 'grid',
  gap: spacings.s4,
  padding: `${spacings.s12} ${spacings.s16}`,
  borderRadius: radii.lg,
  background: colors.brandPale,
  overflowWrap: 'anywhere',
})
export const previewTitle = style([typographyCss('bodySm'), { color: colors.neutral700 }])
export const previewText = style({ fontWeight: fontWeights.bold })

/**
 * The zero minimum lets columns shrink below their longest word instead of widening the page. Only
 * columns have a gap, as each button draws its own line below.
 */
export const kinds = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  columnGap: spacings.s16,
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' } },
})
/**
 * A button as wide as its cell, with the words at the start and the mark at the end. The bold
 * current kind depends on aria-current being set to true in the markup.
 */
export const kind = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  width: '100%',
  // As high as the one beside it, whose words may need two lines.
  height: '100%',
  minHeight: 48,
  padding: spacings.s8,
  borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}`,
  borderRadius: radii.sm,
  textAlign: 'start',
  cursor: 'pointer',
  selectors: { '&:hover': { background: colors.neutral200 }, '&[aria-current=true]': { fontWeight: fontWeights.bold } },
})
/**
 * Doesn't shrink beside long words. From right to left the arrow is mirrored, so it still points
 * onwards.
 */
export const kindMark = style({
  flex: 'none',
  color: colors.neutral600,
  selectors: { '[dir=rtl] &': { transform: 'scaleX(-1)' } },
})
