/*
 * Styles for the sections of rules: a header that wraps, rows divided by lines, and the text in
 * them. `opener` extends `words`, and `sentence` names `opener` in its selector, so they have to
 * be declared in this order.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const header = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
})

export const rules = style({ width: '100%' })

export const rule = style({
  display: 'flex',
  alignItems: 'start',
  gap: spacings.s8,
  paddingBlock: spacings.s8,
  borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}`,
})

/**
 * Without `minWidth: 0` a flex item doesn't get narrower than its content, and a long word would
 * widen the row.
 */
export const content = style({ flex: 1, display: 'grid', gap: spacings.s4, minWidth: 0, paddingBlock: spacings.s4 })

/** All of it: a rule that is cut off may say the opposite. */
export const words = style({ display: 'grid', justifyItems: 'start', minWidth: 0, overflowWrap: 'anywhere' })
/**
 * The negative margin takes back exactly what the padding adds, so the area to press grows while
 * the row keeps its height.
 */
export const opener = style([
  words,
  {
    // Up to 44 px, without more room between the rows.
    marginBlock: `calc(-1 * ${spacings.s8})`,
    paddingBlock: spacings.s8,
    borderRadius: radii.sm,
    textAlign: 'start',
    cursor: 'pointer',
  },
])
/**
 * The colour changes when the pointer is anywhere on the opener, not just on the sentence.
 */
export const sentence = style({
  fontWeight: fontWeights.bold,
  selectors: { [`${opener}:hover &`]: { color: colors.brand1 } },
})
export const description = style({ color: colors.neutral700 })

export const facts = style([
  typographyCss('bodySm'),
  { display: 'flex', flexWrap: 'wrap', gap: `${spacings.s4} ${spacings.s16}`, color: colors.neutral600 },
])
export const fact = style({ display: 'inline-flex', alignItems: 'center', gap: spacings.s4, maxWidth: '100%' })

export const replaced = style([typographyCss('bodySm'), { color: colors.warning }])
