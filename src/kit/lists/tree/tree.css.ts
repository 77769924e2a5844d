/*
 * Styles the tree's rows and what stands in them. `line` holds what node rows, naming rows and
 * skeleton rows share, and indents by the `--depth` that each element sets in its own style.
 * States such as chosen or disabled are read from the ARIA attributes, so changing those in the
 * markup changes the looks too.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import {
  borderWidths,
  colors,
  durations,
  fontSizes,
  fontWeights,
  mediaQueries,
  radii,
  spacings,
} from '~/kit/styles/tokens'

/**
 * Rows are positioned absolutely, and their `top` counts from this element.
 */
export const tree = style({ position: 'relative' })
/** Nothing in it can be opened. */
export const flatTree = style([tree])

/** Far down, rows move no further in: their names need the room. */
const indent = 'calc(min(var(--depth), 8) * var(--indent))'

/**
 * `--depth` times `--indent` moves a row in: depth 3 gives three steps, depth 12 only eight. The
 * height is a minimum, so wrapped names can make a row grow.
 */
const line = style({
  vars: { '--indent': spacings.s16 },
  display: 'flex',
  alignItems: 'center',
  minHeight: 48,
  paddingInlineStart: indent,
  '@media': {
    [mediaQueries.tabletPortrait]: {
      vars: { '--indent': spacings.s20 },
      minHeight: 44,
      fontSize: fontSizes.heading7,
    },
  },
})

export const row = style([
  line,
  {
    position: 'absolute',
    insetInline: 0,
    gap: spacings.s8,
    borderRadius: radii.md,
    color: colors.neutral800,
    cursor: 'pointer',
    transition: `background-color ${durations.faster}`,
    '@media': {
      [mediaQueries.hoverEnabled]: {
        selectors: { '&:hover:not([aria-selected=true])': { background: colors.neutral100 } },
      },
    },
    selectors: {
      '&[aria-selected=true]': {
        background: colors.neutral200,
        color: colors.neutral900,
        fontWeight: fontWeights.bold,
      },
      '&[aria-disabled=true]': { color: colors.neutral600, cursor: 'default' },
      '&:focus-visible': { outlineOffset: -2 },
      // Something is carried over it that may lie there.
      '&.clm-drag-box-valid-target': { background: colors.brandPale, color: colors.brand1, outlineOffset: -2 },
    },
  },
])

/** With a mouse, only the row under it shows the button of its menu. */
export const menuButton = style({
  marginInlineEnd: `calc(-1 * ${spacings.s4})`,
  '@media': {
    [mediaQueries.hoverEnabled]: {
      selectors: {
        [`${row}:not(:hover, :focus-within, [aria-selected=true]) &:not([aria-expanded=true])`]: { opacity: 0 },
      },
    },
  },
})

/**
 * Not absolute like the real rows, so these stack by themselves without a computed `top`.
 */
export const skeletonRow = style([line, { marginInlineStart: spacings.s32 }])

/** Takes the row's whole height, so that a thumb finds it. */
export const toggle = style({
  flex: 'none',
  alignSelf: 'stretch',
  display: 'grid',
  placeItems: 'center',
  width: 44,
  marginInlineEnd: -10,
  borderRadius: radii.md,
  color: colors.neutral600,
  cursor: 'pointer',
  '@media': { [mediaQueries.tabletPortrait]: { width: 32, marginInlineEnd: -4 } },
  selectors: { '&:hover': { color: colors.neutral900 } },
})
/**
 * Keeps the arrow's width, so that names with and without an arrow line up. Where nothing opens,
 * it shrinks to a small gap.
 */
export const noToggle = style([
  toggle,
  { cursor: 'inherit', selectors: { [`${flatTree} &`]: { width: spacings.s4, marginInlineEnd: 0 } } },
])
export const openArrow = style({ rotate: '90deg', selectors: { '[dir=rtl] &': { rotate: '-90deg' } } })

export const icon = style({ flex: 'none', color: colors.neutral600 })

/**
 * `minWidth: 0` and `minmax(0, 1fr)` let the text get narrower than its longest word; otherwise a
 * long name would push the menu button out of the row.
 */
export const words = style({
  flex: 1,
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  minWidth: 0,
  paddingBlock: spacings.s8,
})
export const name = style({ lineHeight: 1.3, overflowWrap: 'anywhere' })
export const hint = style({
  ...typographyCss('caption'),
  color: colors.neutral600,
  selectors: { '[aria-selected=true] &': { color: colors.neutral700 } },
})

/**
 * Stands on the same element as `row` and sets the same colour property, so it must be declared
 * after it to win.
 */
export const failure = style({ color: colors.negative, fontWeight: fontWeights.bold })

/**
 * Placed like `row`, but without its pointer, hover and chosen looks, since this line isn't
 * pressed.
 */
export const namingRow = style([
  line,
  { position: 'absolute', insetInline: 0, gap: spacings.s8, paddingInlineEnd: spacings.s4 },
])
export const entry = style({ display: 'flex', alignItems: 'center', gap: spacings.s8 })
/**
 * `minWidth: 0` lets the field shrink below its default width in deeply indented rows.
 */
export const entryField = style({
  flex: 1,
  minWidth: 0,
  height: 36,
  padding: `0 ${spacings.s8}`,
  border: `${borderWidths.default} solid ${colors.brand1}`,
  borderRadius: radii.sm,
  background: colors.neutral0,
  color: colors.neutral900,
  selectors: {
    '&:focus': {
      outline: `${borderWidths.fatter} solid color-mix(in oklab, ${colors.brand1} 28%, ${colors.neutral0})`,
      outlineOffset: 0,
    },
    '&[aria-invalid=true]': { borderColor: colors.negative },
  },
})
export const refusal = style({ ...typographyCss('caption'), color: colors.negative, fontWeight: fontWeights.bold })
