import { style } from '@vanilla-extract/css'
import { visuallyHiddenCss } from '~/kit/styles/mixins'
import {
  borderWidths,
  colors,
  durations,
  fontFamilies,
  fontSizes,
  fontWeights,
  radii,
  spacings,
} from '~/kit/styles/tokens'

/** The figures go below the ring where both don't fit. */
export const chart = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: `${spacings.s12} ${spacings.s20}`,
})

export const ring = style({
  position: 'relative',
  flex: 'none',
  display: 'grid',
  placeItems: 'center',
  width: '9.25rem',
  height: '9.25rem',
  marginInline: 'auto',
  borderRadius: radii.full,
  direction: 'ltr',
  ':focus-visible': { outline: `${borderWidths.fatter} solid ${colors.brand1}`, outlineOffset: spacings.s2 },
})
export const drawing = style({ position: 'absolute', inset: 0 })

const faded = { transition: `opacity ${durations.fast}`, selectors: { '&[data-faded]': { opacity: 0.3 } } }
export const slice = style(faded)

export const middle = style({
  position: 'relative',
  maxWidth: '5.25rem',
  fontFamily: fontFamilies.headlines,
  // "9 posts" stand in one line. A longer word goes below the number, and is smaller.
  fontSize: fontSizes.caption,
  '::first-line': { fontSize: fontSizes.heading4 },
  fontWeight: fontWeights.semibold,
  fontVariantNumeric: 'tabular-nums',
  textAlign: 'center',
  pointerEvents: 'none',
})

export const figures = style({ flex: '1 1 168px', minWidth: 0, fontSize: fontSizes.bodySm, borderCollapse: 'collapse' })
export const caption = style(visuallyHiddenCss())
export const row = style({
  height: 40,
  selectors: { '& + &': { borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}` } },
})
export const name = style({ width: '100%', fontWeight: fontWeights.regular, textAlign: 'start' })
export const nameLine = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, overflowWrap: 'anywhere' })

const number = { textAlign: 'end', whiteSpace: 'nowrap', fontVariantNumeric: 'tabular-nums' } as const
export const count = style({ ...number, paddingInlineStart: spacings.s8, fontWeight: fontWeights.bold })
export const share = style({ ...number, paddingInlineStart: spacings.s12, color: colors.neutral700 })
