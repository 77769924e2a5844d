/*
 * Lays out a floating bar in two shapes: stretched across small screens with words below icons,
 * and shrunk to its content in one row where `onDesk` matches. `place` is the sticky strip that
 * holds it, and `bar` is the surface that people see and click. While the root element carries
 * `data-batch-bar`, the last rule publishes a height for whatever reads that variable.
 */
import { globalStyle, style } from '@vanilla-extract/css'
import { dark } from '~/kit/styles/surfaces.css'
import { cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

/** Floats over the rows, and ends below the last one. `--below` is what stands at the foot of the page. */
export const place = style({
  position: 'sticky',
  zIndex: 2,
  insetBlockEnd: `calc(var(--below, 0px) + ${spacings.s12} + env(safe-area-inset-bottom, 0px))`,
  display: 'flex',
  justifyContent: 'center',
  marginBlockStart: spacings.s16,
  pointerEvents: 'none',
  '@media': { [onDesk]: { insetBlockEnd: spacings.s24 } },
})

/**
 * Takes clicks again, which `place` lets through to the rows beside it.
 */
export const bar = style([
  dark,
  {
    display: 'flex',
    alignItems: 'center',
    gap: spacings.s4,
    width: '100%',
    padding: spacings.s8,
    borderRadius: radii.xl,
    pointerEvents: 'auto',
    '@media': { [onDesk]: { width: 'auto', borderRadius: radii.full } },
  },
])

/**
 * A plain object, since `action` has selectors of its own and has to merge these in.
 */
const light = {
  color: colors.neutral0,
  selectors: { '&:hover, &[data-hovered]': { background: colors.neutral700, color: colors.neutral0 } },
}
export const clear = style(light)

export const count = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  paddingInlineEnd: spacings.s12,
  fontVariantNumeric: 'tabular-nums',
  whiteSpace: 'nowrap',
})
/**
 * Both counts are in the page and the media query shows one of them, so the two rules need the
 * same query.
 */
export const shortCount = style({ '@media': { [onDesk]: { display: 'none' } } })
export const longCount = style({ display: 'none', '@media': { [onDesk]: { display: 'inline' } } })

export const words = style([
  cutOffAfterTwo,
  { maxWidth: '100%', lineHeight: 1.15, textAlign: 'center', '@media': { [onDesk]: { whiteSpace: 'nowrap' } } },
])

/**
 * With `flex: 1` and no minimum width the buttons share a small screen evenly, however long their
 * words are.
 */
export const action = style({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  justifyContent: 'center',
  flex: 1,
  gap: 3,
  minWidth: 0,
  minHeight: 52,
  paddingInline: spacings.s4,
  borderRadius: radii.full,
  fontSize: fontSizes.overline,
  fontWeight: fontWeights.bold,
  cursor: 'pointer',
  selectors: { ...light.selectors, '&[aria-disabled]': { opacity: 0.5, cursor: 'progress' } },
  color: light.color,
  '@media': {
    [onDesk]: {
      flexDirection: 'row',
      flex: 'none',
      gap: spacings.s8,
      minHeight: 44,
      paddingInline: spacings.s12,
      fontSize: fontSizes.bodySm,
    },
  },
})

/** Toasts and panes appear above it. */
globalStyle(':root[data-batch-bar]', { vars: { '--batch-bar-height': `calc(${spacings.s64} + ${spacings.s12})` } })
