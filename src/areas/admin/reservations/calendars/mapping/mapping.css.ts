/*
 * Styles for the list of buildings and the fields inside it. Everything starts as a narrow layout,
 * and one media query spreads it into columns.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

export const search = style({
  display: 'grid',
  gap: spacings.s8,
  '@media': { [desk]: { gridTemplateColumns: 'minmax(0, 1fr) auto', alignItems: 'center', gap: spacings.s16 } },
})

/**
 * Rows are placed absolutely, and this position makes the list the box that their top is counted
 * from.
 */
export const list = style({ position: 'relative', listStyle: 'none', margin: 0, padding: 0 })

/**
 * The top comes from the list as an inline style. insetInline stretches the row to full width,
 * which an absolute box wouldn't take by itself.
 */
export const row = style({
  position: 'absolute',
  insetInline: 0,
  borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}`,
})

/** On a phone, where it goes stands below its name. */
export const opener = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'center',
  columnGap: spacings.s12,
  width: '100%',
  minHeight: 64,
  padding: `${spacings.s8} ${spacings.s4}`,
  borderRadius: radii.md,
  textAlign: 'start',
  selectors: { '&:hover': { background: colors.neutral100 } },
  '@media': { [desk]: { gridTemplateColumns: 'minmax(0, 3fr) minmax(0, 2fr) auto' } },
})

/**
 * Without minWidth 0 a long name would widen its grid column instead of being cut off.
 */
export const words = style({ display: 'grid', minWidth: 0 })
export const name = style([cutOff, { fontWeight: fontWeights.bold }])
/** Rows are grey below the pointer. */
export const note = style([cutOff, { ...typographyCss('bodySm'), color: colors.neutral700 }])
export const choice = style([
  cutOff,
  {
    ...typographyCss('bodySm'),
    color: colors.neutral700,
    gridRow: 2,
    '@media': { [desk]: { gridRow: 'auto', textAlign: 'end' } },
  },
])
/**
 * On a phone there are two columns, so -2 is the line where the last one starts, and the mark
 * spans both text lines. On a desk it simply falls into the third column.
 */
export const mark = style({
  gridRow: '1 / span 2',
  gridColumn: -2,
  color: colors.neutral600,
  selectors: { '[aria-expanded=true] > &': { rotate: '180deg' } },
  '@media': { [desk]: { gridRow: 'auto', gridColumn: 'auto' } },
})

export const fields = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  padding: `${spacings.s8} ${spacings.s4} ${spacings.s24}`,
})

/** Beside each other where there is room. */
export const pair = style({
  display: 'grid',
  gap: spacings.s16,
  gridTemplateColumns: 'minmax(0, 1fr)',
  '@media': { [desk]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' } },
})

/**
 * On a phone a floor's fields are stacked 8 apart, so floors need the wider gap of 20 to stay
 * distinct.
 */
export const floors = style({
  display: 'grid',
  gap: spacings.s20,
  listStyle: 'none',
  margin: 0,
  padding: 0,
  '@media': { [desk]: { gap: spacings.s12 } },
})
/**
 * The third column stays empty unless an existing floor is to be chosen, so the selects line up
 * from floor to floor. Aligning to the start keeps them level when one shows an error.
 */
export const floor = style({
  display: 'grid',
  gap: spacings.s8,
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignItems: 'start',
  '@media': { [desk]: { gridTemplateColumns: 'minmax(0, 1fr) minmax(0, 1.3fr) minmax(0, 1.3fr)' } },
})
