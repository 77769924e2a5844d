import { style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { typographyCss } from '~/kit/styles/mixins'
import { tinted } from '~/kit/styles/surfaces.css'
import { colors, durations, fontSizes, fontWeights, lineHeights, radii, spacings } from '~/kit/styles/tokens'

/** As many tiles in a row as there is room for, and no wider than their words need. */
export const grid = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(6rem, 100%), 1fr))',
  gap: spacings.s8,
})

export const phoneGrid = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(var(--columns), minmax(0, 1fr))',
  gap: spacings.s4,
})

export const strip = style([scrollSideways])

/** One below the other, each with its words beside its sign. */
export const list = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(var(--columns), minmax(0, 1fr))',
  gap: spacings.s4,
  marginInline: `calc(-1 * ${spacings.s8})`,
})

/** The brand's colour and three beside it, in turn. */
export const place = style([
  tinted,
  {
    minWidth: 0,
    // Large text widens a tile, so that its words stay whole.
    selectors: { [`${strip} > &`]: { flex: 'none', width: 'min-content', minWidth: 88 } },
    '@supports': {
      // Safari can't reckon with hues before 18.
      '(color: oklch(from red l c calc(h + 1)))': {
        selectors: Object.fromEntries(
          [263, 173, 133].map((turn, index) => [
            `&:nth-child(4n + ${index + 2})`,
            { vars: { '--tint': `oklch(from ${colors.brand1} l c calc(h + ${turn}))` } },
          ]),
        ),
      },
    },
  },
])

export const tile = style({
  display: 'grid',
  justifyItems: 'center',
  gap: spacings.s8,
  maxWidth: '8.75rem',
  marginInline: 'auto',
  paddingBlock: spacings.s8,
  borderRadius: radii.lg,
  textAlign: 'center',
  transition: `background ${durations.fast}`,
  selectors: {
    '&[href]:hover': { background: colors.neutral100 },
    [`${list} &`]: {
      gridTemplateColumns: 'auto minmax(0, 1fr)',
      justifyItems: 'start',
      alignItems: 'center',
      gap: spacings.s12,
      maxWidth: 'none',
      padding: spacings.s8,
      textAlign: 'start',
    },
  },
})

const square = style({
  width: 60,
  height: 60,
  borderRadius: radii.lg,
  selectors: { [`${list} &`]: { width: 44, height: 44, borderRadius: radii.md } },
})

export const picture = style([square, { objectFit: 'cover' }])

export const sign = style([
  square,
  {
    display: 'grid',
    placeItems: 'center',
    background: 'var(--wash)',
    color: 'var(--ink)',
    boxShadow: `inset 0 -3px 0 color-mix(in oklab, var(--tint, ${colors.brand1}) 34%, ${colors.neutral0})`,
    selectors: { [`${tile}[href]:active &`]: { translate: '0 2px', boxShadow: 'none' } },
  },
])

export const title = style({
  ...typographyCss('caption', { fontWeight: fontWeights.bold, lineHeight: lineHeights.tight }),
  maxWidth: '100%',
  overflowWrap: 'break-word',
  selectors: { [`${list} &`]: { fontSize: fontSizes.bodySm } },
})
