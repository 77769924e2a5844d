/*
 * Styles the button that shows an item's playout and the summary it opens. The button's negative
 * margin cancels its padding, so its hover background reaches out while its content stays in line
 * with its surroundings.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

/** As high as a finger, also in a dense row. */
export const cell = style({
  display: 'inline-flex',
  alignItems: 'center',
  gap: spacings.s8,
  minHeight: 44,
  minWidth: 44,
  paddingInline: spacings.s8,
  marginInline: `calc(-1 * ${spacings.s8})`,
  borderRadius: radii.md,
  color: 'inherit',
  cursor: 'pointer',
  selectors: { '&:hover': { background: colors.neutral200 } },
})

export const summary = style({ display: 'grid', gap: spacings.s12, width: 'min(100%, 320px)' })
export const state = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  margin: 0,
  color: colors.warning,
  fontWeight: fontWeights.bold,
})
export const lines = style({
  ...typographyCss('bodySm'),
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr)',
  gap: `${spacings.s4} ${spacings.s16}`,
  margin: 0,
  color: colors.neutral600,
})
/** What is set for this item alone. */
export const own = style({ color: colors.neutral900, fontWeight: fontWeights.bold })
/**
 * Takes away the box around a term and its value, so both become cells of the two columns in
 * lines. With a box, each pair would fill a single cell.
 */
export const line = style({ display: 'contents' })
