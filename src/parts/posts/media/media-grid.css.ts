import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

/** The number of tiles stands in `data-count`. */
export const grid = style({
  position: 'relative',
  display: 'grid',
  gridTemplateColumns: 'repeat(6, minmax(0, 1fr))',
  gridAutoRows: 'minmax(0, 1fr)',
  gap: spacings.s4,
  height: 264,
  padding: 0,
  margin: 0,
  overflow: 'hidden',
  borderRadius: radii.lg,
  listStyle: 'none',
  '@media': { [desk]: { height: 360 } },
})

export const item = style({
  position: 'relative',
  display: 'grid',
  minWidth: 0,
  minHeight: 0,
  gridColumn: 'span 6',
  selectors: {
    [`${grid}:is([data-count="2"], [data-count="4"]) > &`]: { gridColumn: 'span 3' },
    [`${grid}[data-count="3"] > &`]: { gridColumn: 'span 2' },
    [`${grid}[data-count="3"] > &:first-child`]: { gridColumn: 'span 4', gridRow: 'span 2' },
    [`${grid}[data-count="5"] > &`]: { gridColumn: 'span 2' },
    [`${grid}[data-count="5"] > &:nth-child(-n + 2)`]: { gridColumn: 'span 3' },
  },
})

export const tile = style({
  position: 'relative',
  display: 'grid',
  minHeight: 0,
  overflow: 'hidden',
  background: colors.neutral200,
  selectors: { '&:focus-visible': { outlineOffset: `calc(-1 * ${borderWidths.fatter})` } },
})
export const picture = style({ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' })

export const missing = style({ placeSelf: 'center', color: colors.neutral500 })

export const play = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  placeSelf: 'center',
  width: 56,
  height: 56,
  borderRadius: radii.full,
  background: colors.neutral0,
  color: colors.neutral900,
  boxShadow: shadows.md,
  selectors: { [`${grid}:not([data-count="1"]) &`]: { width: 44, height: 44 } },
})

/** Lies over the last tile, and is a button of its own. */
export const more = style({
  ...typographyCss('heading4'),
  position: 'absolute',
  inset: 0,
  display: 'grid',
  placeItems: 'center',
  background: `color-mix(in srgb, ${colors.neutral900} 55%, transparent)`,
  color: colors.neutral0,
  selectors: {
    '&:focus-visible': { outlineOffset: `calc(-1 * ${borderWidths.fatter})`, outlineColor: colors.neutral0 },
  },
})
