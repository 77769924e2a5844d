import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'
import { underTick } from '../selection/tick.css'

export const frame = style({ minWidth: 0 })
export const skeletons = style({ display: 'grid' })

export const unfold = style({ marginBlockStart: spacings.s8 })

export const body = style({ position: 'relative' })
export const row = style({ position: 'absolute', insetInline: 0, display: 'grid' })
export const bodyWithLines = style([body])
globalStyle(`${bodyWithLines} > ${row}:not([data-index="0"])::before`, {
  content: '',
  position: 'absolute',
  insetBlockStart: 0,
  insetInline: spacings.s8,
  borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}`,
})
export const free = style({ position: 'absolute' })

/** It runs to the edges of its card or page when that sets `--edge` to its own padding. */
export const strip = style({
  overflowX: 'auto',
  scrollbarWidth: 'none',
  marginInline: 'calc(-1 * var(--edge, 0px))',
  paddingInline: 'var(--edge, 0px)',
  scrollPaddingInline: 'var(--edge, 0px)',
  // Room for the line around a chosen card.
  marginBlock: -6,
  paddingBlock: 6,
  // Most mice only turn their wheel up and down.
  '@media': {
    [mediaQueries.hoverEnabled]: { scrollbarWidth: 'thin', scrollbarColor: `${colors.neutral400} transparent` },
  },
})
/** All cards lie in one cell, so that the highest one says how high the strip is. */
export const stripBody = style({ display: 'grid' })
export const inStrip = style({ gridArea: '1 / 1', display: 'grid' })

export const heading = style({
  ...typographyCss('heading5'),
  gridColumn: '1 / -1',
  paddingBlock: `${spacings.s8} ${spacings.s2}`,
  borderRadius: radii.sm,
})

// It belongs to what follows, so the line stands above it.
globalStyle(`${bodyWithLines} > ${row}:has(> ${heading}) + ${row}::before`, { content: 'none' })
globalStyle(`${bodyWithLines} > ${row}:not([data-index="0"]) > ${heading}`, { paddingBlockStart: spacings.s20 })

/** Cards that mark their own picture when they are chosen set `--ring` to none. */
export const card = style({
  position: 'relative',
  minWidth: 0,
  borderRadius: radii.lg,
  scrollMargin: spacings.s8,
  selectors: {
    '&[data-openable]': { cursor: 'pointer' },
    '&[data-selected]': {
      boxShadow: `var(--ring, 0 0 0 ${borderWidths.fatter} ${colors.neutral0}, 0 0 0 6px ${colors.brand1})`,
    },
  },
})
/** Rows between lines are close together: a ground marks them, where cards have a ring. */
export const line = style([
  card,
  { selectors: { '&[data-selected]': { background: colors.brandPale, boxShadow: 'none' } } },
])
export const blocked = style({ opacity: 0.5, cursor: 'not-allowed' })
export const content = style({ minWidth: 0, height: '100%' })

/** Rows that begin with it, and have no picture below it, set `--tick-inset` to bring it to their middle. */
export const tick = style({
  position: 'absolute',
  insetBlockStart: 'var(--tick-inset, 0px)',
  insetInlineStart: spacings.s12,
  selectors: { '&::before': underTick },
})
export const shyTick = style([
  tick,
  {
    '@media': {
      [mediaQueries.hoverEnabled]: {
        opacity: 0,
        selectors: {
          [`:is(${card}:hover, ${card}:focus, ${card}:focus-within, ${card}[data-selected]) > &`]: { opacity: 1 },
        },
      },
    },
  },
])

/**
 * Stands at the card's lower end. Cards whose words stand further inside set `--menu-inset`, and those that know where
 * their words begin `--menu-margin`, so that the menus of a row stand side by side, however long each name is.
 */
export const menu = style({
  position: 'absolute',
  insetBlock: 'var(--menu-inset, 0px)',
  insetInlineEnd: 'var(--menu-inset, 0px)',
  height: 44,
  marginBlock: 'var(--menu-margin, auto 0)',
})
globalStyle(`${card}:has(> ${menu} > *)`, { vars: { '--menu-room': '44px' } })
