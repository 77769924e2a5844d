import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const months = style({ display: 'flex', justifyContent: 'center', gap: spacings.s32 })

/** As high as a month with six weeks, so that nothing jumps while people leaf. */
export const month = style({
  display: 'grid',
  gap: spacings.s8,
  alignContent: 'start',
  flex: 1,
  minWidth: 0,
  maxWidth: 7 * 48,
  minHeight: 44 + 8 + 28 + 6 * 44,
})

export const header = style({ display: 'grid', gridTemplateColumns: '44px minmax(0, 1fr) 44px', alignItems: 'center' })
export const heading = style({ display: 'flex', justifyContent: 'center', alignItems: 'center', gap: spacings.s4 })
export const title = style({
  ...typographyCss('heading6'),
  // Many languages write months in small letters.
  '::first-letter': { textTransform: 'uppercase' },
})
export const pageButton = style({
  display: 'grid',
  placeItems: 'center',
  width: 44,
  height: 44,
  borderRadius: radii.full,
  color: colors.neutral700,
  selectors: {
    '&[data-hovered]': { background: colors.neutral200 },
    '&[data-disabled]': { color: colors.neutral400, cursor: 'not-allowed' },
  },
})

export const jump = style({ position: 'relative', display: 'inline-flex', alignItems: 'center' })
export const jumpList = style({
  ...typographyCss('heading6'),
  appearance: 'none',
  fieldSizing: 'content',
  minHeight: 44,
  paddingBlock: 0,
  paddingInline: `${spacings.s8} ${spacings.s24}`,
  border: 0,
  borderRadius: radii.full,
  background: 'transparent',
  cursor: 'pointer',
  selectors: { '&:hover': { background: colors.neutral200 } },
})
export const jumpMark = style({
  position: 'absolute',
  insetInlineEnd: spacings.s4,
  color: colors.neutral600,
  pointerEvents: 'none',
})

export const grid = style({ width: '100%', minWidth: 7 * 40, tableLayout: 'fixed' })
globalStyle(`${grid} td`, { padding: 0, verticalAlign: 'top' })
globalStyle(`${grid} thead tr`, { height: 28 })

export const weekday = style({
  fontSize: fontSizes.caption,
  fontWeight: fontWeights.bold,
  color: colors.neutral600,
  textAlign: 'center',
})

/** Also the band between the ends of a range. */
export const day = style({
  display: 'grid',
  placeItems: 'center',
  height: 44,
  outline: 'none',
  cursor: 'pointer',
  fontVariantNumeric: 'tabular-nums',
  selectors: {
    '&[data-outside-month]': { visibility: 'hidden' },
    '&[data-disabled], &[data-unavailable]': { color: colors.neutral500, cursor: 'not-allowed' },
    '[data-range] &[data-selected]': {
      background: `linear-gradient(${colors.brandPale}, ${colors.brandPale}) center / 100% 40px no-repeat`,
    },
    '&[data-selection-start]': { borderStartStartRadius: radii.full, borderEndStartRadius: radii.full },
    '&[data-selection-end]': { borderStartEndRadius: radii.full, borderEndEndRadius: radii.full },
  },
})

export const dayNumber = style({
  display: 'grid',
  placeItems: 'center',
  width: 40,
  height: 40,
  borderRadius: radii.full,
  transition: `background-color ${durations.faster}`,
  selectors: {
    [`${day}[data-hovered] &`]: { background: colors.neutral200 },
    [`${day}[data-today] &`]: { color: colors.brand1, fontWeight: fontWeights.bold },
    [`${day}[data-selected] &`]: { fontWeight: fontWeights.bold },
    [`${day}[data-selected]:not([data-range] *) &, ${day}[data-selection-start] &, ${day}[data-selection-end] &`]: {
      background: colors.brand1,
      color: colors.neutral0,
    },
    [`${day}[data-focus-visible] &`]: {
      outline: `${borderWidths.fatter} solid ${colors.brand1}`,
      outlineOffset: spacings.s2,
    },
  },
})
