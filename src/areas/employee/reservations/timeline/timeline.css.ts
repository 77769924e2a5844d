/*
 * Lays out the calendar as one scrolling box, where axis, heads and folded days stick to the edges
 * while bookings move beneath them. Most styles describe the narrow layout first, with time
 * running down, and turn it under data-wide, where time runs sideways; what is changed for one has
 * to be checked in the other. The sizes that both depend on are custom properties that
 * timeline.tsx computes from the shape and sets on the box. Inside the box, which isolates its
 * layers, the order is: the line of now at 1, bookings at 2, heads and folds at 3, axis and corner
 * above.
 */
import { globalStyle, style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import {
  borderWidths,
  colors,
  durations,
  fontFamilies,
  fontSizes,
  fontWeights,
  radii,
  shadows,
  spacings,
} from '~/kit/styles/tokens'

/**
 * Where the layout turns, this line changes sides, so track, head and fold each set the old side
 * to 0 as well.
 */
const line = `${borderWidths.default} solid ${colors.neutral200}`
/** On a wide screen time runs sideways. */
const wide = '[data-wide] &'

/** Has the round corners: those of what scrolls aren't always cut. */
export const frame = style({
  minWidth: 0,
  overflow: 'hidden',
  background: colors.neutral0,
  borderRadius: radii.xl,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.sm}`,
})

/** Scrolls in both directions, below whatever the page has above it. */
export const box = style({
  vars: { '--heads': '3rem', '--air': '2px' },
  position: 'relative',
  isolation: 'isolate',
  display: 'flex',
  overflow: 'auto',
  overscrollBehavior: 'contain',
  minHeight: 280,
  // Pages leave so much free at their end. With less, they would scroll too.
  height: `calc(var(--page-height, 100dvh) + var(--page-top, 0px) - var(--top) - ${spacings.s40})`,
  outlineOffset: '-3px',
  selectors: {
    '&[data-wide]': {
      vars: { '--air': '8px' },
      display: 'block',
      height: 'auto',
      maxHeight: `calc(100dvh - var(--top) - ${spacings.s40})`,
    },
  },
})

/**
 * Sticks only once a style that spreads it adds an inset. The background hides the bookings that
 * pass beneath.
 */
const pinned = { position: 'sticky', background: colors.neutral0 } as const

/** Hours and days. */
export const axis = style({
  ...pinned,
  zIndex: 4,
  insetInlineStart: 0,
  flex: 'none',
  display: 'flex',
  flexDirection: 'column',
  width: 'var(--names)',
  height: 'calc(var(--heads) + var(--length))',
  selectors: {
    [wide]: {
      insetInlineStart: 'auto',
      insetBlockStart: 0,
      flexDirection: 'row',
      width: 'calc(var(--names) + var(--length))',
      height: '2.5rem',
      borderBlockEnd: line,
    },
    '[data-wide] &[data-days]': { height: '4.5rem' },
  },
})

/** Where names and hours meet. */
export const corner = style({
  ...pinned,
  zIndex: 4,
  insetBlockStart: 0,
  flex: 'none',
  height: 'var(--heads)',
  selectors: { [wide]: { insetInlineStart: 0, width: 'var(--names)', height: 'auto', zIndex: 5 } },
})

export const openHead = style({ display: 'grid', alignContent: 'end' })

/**
 * Spread first, so that what follows wins: dayHead stacks its words and therefore replaces
 * baseline with center.
 */
const dayWords = {
  display: 'flex',
  alignItems: 'baseline',
  justifyContent: 'center',
  gap: spacings.s4,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
} as const

/**
 * As long as a folded day, by the same --fold, so that the two stay in line along the time. Only
 * heads that are buttons answer the pointer.
 */
export const dayHead = style({
  ...dayWords,
  flex: 'none',
  flexDirection: 'column',
  alignItems: 'center',
  height: 'var(--fold)',
  lineHeight: 1.25,
  selectors: {
    [wide]: { width: 'var(--fold)', height: '100%', paddingBlockEnd: spacings.s4 },
    'button&': { cursor: 'pointer' },
    'button&:hover': { background: colors.neutral100 },
    '&[data-today]': { color: colors.brand1 },
  },
})
/** Stays beside the folded days while the hours move. */
export const openDay = style({
  ...dayWords,
  justifySelf: 'start',
  position: 'sticky',
  insetInlineStart: 'calc(var(--names) + var(--before, 0px))',
  paddingInlineStart: spacings.s12,
  selectors: { '&[data-today]': { color: colors.brand1 } },
})
// A style of vanilla-extract may only select its own element, so rules for children have to be
// global.
globalStyle(`${dayHead} b, ${openDay} b`, {
  fontFamily: fontFamilies.headlines,
  fontWeight: fontWeights.semibold,
  fontSize: fontSizes.heading5,
})

/**
 * On a wide screen it takes 1.5rem at the lower edge of the axis. With data-days the axis is
 * 4.5rem high, which leaves 3rem above the hours.
 */
export const hours = style({
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  color: colors.neutral600,
  fontSize: fontSizes.overline,
  selectors: { [wide]: { flexDirection: 'row', alignSelf: 'end', height: '1.5rem' } },
})
/**
 * Exactly one hour long and unable to shrink, or labels would drift away from the lines of
 * openTrack. The shift moves the text back over the line where its hour begins, without changing
 * the layout.
 */
export const hour = style({
  flex: 'none',
  height: 'var(--hour)',
  whiteSpace: 'nowrap',
  textAlign: 'center',
  translate: '0 -0.6em',
  selectors: { [wide]: { width: 'var(--hour)', height: 'auto', textAlign: 'start', translate: '-1em' } },
})
// Unlike the logical insets, translate ignores the reading direction, so the sign is turned here.
globalStyle(`[dir=rtl] [data-wide] ${hour}`, { translate: '1em' })

/** All places or people; only those in sight are in it. */
export const columns = style({
  position: 'relative',
  flex: 'none',
  height: 'calc(var(--heads) + var(--length))',
  selectors: { [wide]: { width: 'calc(var(--names) + var(--length))' } },
})
/**
 * The place across comes inline from timeline.tsx: insetInlineStart in the narrow layout,
 * insetBlockStart in the wide one.
 */
export const column = style({
  position: 'absolute',
  insetBlock: 0,
  width: 'var(--column)',
  selectors: { [wide]: { insetBlock: 'auto', width: '100%', height: 'var(--column)' } },
})

/**
 * Lines up its parts along the time. Head, openTrack and fold refuse to shrink, since a flex
 * container would otherwise squeeze them until they no longer match the axis.
 */
export const track = style({
  display: 'flex',
  flexDirection: 'column',
  height: '100%',
  borderInlineStart: line,
  selectors: { [wide]: { flexDirection: 'row', borderInlineStart: 0, borderBlockEnd: line } },
})

/**
 * Stays at the top in the narrow layout and beside the hours in the wide one. It has to lie above
 * the bookings at 2 and below the axis at 4.
 */
export const head = style({
  ...pinned,
  zIndex: 3,
  insetBlockStart: 0,
  flex: 'none',
  display: 'grid',
  alignContent: 'center',
  height: 'var(--heads)',
  borderBlockEnd: line,
  selectors: {
    [wide]: {
      insetInlineStart: 0,
      width: 'var(--names)',
      height: 'auto',
      borderBlockEnd: 0,
      borderInlineEnd: line,
    },
  },
})
/**
 * Without minWidth 0 a long name would keep its full width instead of being cut. The outline is
 * drawn inwards, so that the edge of the scrolling box can't clip it.
 */
export const name = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: spacings.s12,
  minWidth: 0,
  padding: spacings.s4,
  borderRadius: radii.md,
  textAlign: 'center',
  outlineOffset: '-3px',
  selectors: {
    'button&': { cursor: 'pointer' },
    'button&:hover': { background: colors.neutral100 },
    [wide]: { justifyContent: 'start', padding: `${spacings.s4} ${spacings.s16}`, textAlign: 'start' },
  },
})
/**
 * Keeps its 44 pixels even beside a long name. The grey shows only while it is empty; the next
 * rule takes it away.
 */
export const picture = style({
  flex: 'none',
  width: 44,
  height: 44,
  borderRadius: radii.md,
  background: colors.neutral200,
})
globalStyle(`${picture}:not(:empty)`, { background: 'none' })
/**
 * Needs minWidth 0 of its own: as a flex item it would otherwise be no narrower than its longest
 * word.
 */
export const nameWords = style({ display: 'grid', minWidth: 0 })
/**
 * The line height stands after the spreads, so it wins over theirs. Even a single long word may
 * break.
 */
export const nameText = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  ...textEllipsis(2),
  lineHeight: 1.2,
  overflowWrap: 'anywhere',
  selectors: { [wide]: { fontSize: fontSizes.bodyMd } },
})
export const nameDetail = style({ ...textEllipsis(), color: colors.neutral600, fontSize: fontSizes.caption })

/**
 * This is its look in the wide layout. The rule below outweighs it by its longer selector, so it
 * needs no resets here.
 */
export const again = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  minHeight: 24,
  paddingInline: spacings.s16,
  color: colors.negative,
  fontSize: fontSizes.caption,
  fontWeight: fontWeights.bold,
  textAlign: 'start',
  cursor: 'pointer',
  selectors: { '[data-wide] &:hover': { textDecoration: 'underline' } },
})
/** In a narrow column it hangs below the name. */
globalStyle(`${box}:not([data-wide]) ${again}`, {
  position: 'absolute',
  insetBlockStart: `calc(100% + ${spacings.s8})`,
  insetInline: spacings.s4,
  flexDirection: 'column',
  padding: spacings.s8,
  borderRadius: radii.md,
  background: colors.negativePale,
  textAlign: 'center',
})

/** Lines stand at the hours. */
export const openTrack = style({
  position: 'relative',
  flex: 'none',
  backgroundImage: `repeating-linear-gradient(${colors.neutral200} 0 1px, transparent 1px var(--hour))`,
  selectors: {
    '&[data-free]': { cursor: 'copy' },
    [wide]: {
      backgroundImage: `repeating-linear-gradient(90deg, ${colors.neutral200} 0 1px, transparent 1px var(--hour))`,
    },
  },
})

/** Names and hours lie over what moves to the edge with the focus. */
export const spot = style({
  position: 'absolute',
  zIndex: 2,
  flexDirection: 'column',
  padding: spacings.s4,
  scrollMarginBlockStart: 'var(--heads)',
  scrollMarginInlineStart: 'var(--names)',
  selectors: {
    [wide]: {
      flexDirection: 'row',
      padding: `0 ${spacings.s8}`,
      scrollMarginBlockStart: '4.5rem',
      scrollMarginInlineStart: 'calc(var(--names) + var(--before, 0px))',
      scrollMarginInlineEnd: 'var(--after, 0px)',
    },
  },
})
// In the narrow layout the parts are stacked, and keep their own width instead of being stretched.
globalStyle(`${box}:not([data-wide]) ${spot}`, { alignItems: 'start' })
/** The words of a long booking stay beside the names. Each costs a layer, so short ones do without. */
export const long = style({})
// The class is empty and serves only as a hook for these rules. The words stop below the heads and
// go no further than the end of their booking, since nothing sticky leaves its parent. Signs stay
// where they are.
globalStyle(`${long} > :not(svg)`, {
  position: 'sticky',
  insetBlockStart: `calc(var(--heads) + ${spacings.s8})`,
  maxWidth: '100%',
})
// The inset from the top has to be released, or the words would stick downwards too. Folded days
// before the open one also cover the track, so their width is added: with names of 200px and two
// folds of 40px, words stop at 280px plus the gap.
globalStyle(`[data-wide] ${long} > :not(svg)`, {
  insetBlockStart: 'auto',
  insetInlineStart: `calc(var(--names) + var(--before, 0px) + ${spacings.s8})`,
})
// Not over the sign at the end.
globalStyle(`[data-wide] ${long} > span:last-of-type`, { marginInlineEnd: spacings.s24 })
// A span after another part stops 28px and one gap further on, so that it doesn't slide over that
// part.
globalStyle(`[data-wide] ${long} > :not(svg) + span`, {
  insetInlineStart: `calc(var(--names) + var(--before, 0px) + 28px + 2 * ${spacings.s8})`,
})
// Weighs as much as the wide rule of spot, which sets a row, and wins only because it comes later.
// Keep it below spot.
globalStyle(`${spot}[data-room=slim]`, { flexDirection: 'column', padding: `${spacings.s4} 0` })
// Set on the sign itself, which beats the alignment that the box gives to all parts.
globalStyle(`${spot}[data-room=slim] > svg`, { alignSelf: 'center' })
// A booking can say with --lines how many lines it has room for; otherwise three are shown.
globalStyle(`${box}:not([data-wide]) ${spot} b`, { WebkitLineClamp: 'var(--lines, 3)' })

export const more = style({
  display: 'grid',
  placeItems: 'center',
  padding: 0,
  whiteSpace: 'nowrap',
  borderRadius: radii.md,
  background: colors.neutral200,
  color: colors.neutral800,
  fontSize: fontSizes.caption,
  fontWeight: fontWeights.bold,
  cursor: 'pointer',
  transition: `background ${durations.fast}`,
  selectors: { '&:hover': { background: colors.neutral300 } },
})
/**
 * Like ghost, it sets neither place nor size, so the element has to bring both.
 */
export const bar = style({ position: 'absolute', borderRadius: radii.md, background: colors.neutral300 })
export const ghost = style({ position: 'absolute', borderRadius: radii.md, background: colors.neutral200 })

/**
 * Shared by the folds on both sides of an open day. With seven days, the third open and folds of
 * 40px, --before is 80px and --after 160px; bookings use both as scroll margins, so that focus
 * doesn't leave them underneath.
 */
const foldsBesideOpen = { ...pinned, zIndex: 3, flex: 'none', display: 'flex' } as const
export const foldsBefore = style({ ...foldsBesideOpen, insetInlineStart: 'var(--names)' })
export const foldsAfter = style({ ...foldsBesideOpen, insetInlineEnd: 0 })

/** A day that isn't open. */
export const fold = style({
  position: 'relative',
  flex: 'none',
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s2,
  height: 'var(--fold)',
  padding: spacings.s2,
  borderBlockEnd: line,
  overflow: 'hidden',
  outlineOffset: '-3px',
  scrollMarginBlockStart: 'var(--heads)',
  selectors: {
    'button&': { cursor: 'pointer' },
    'button&:hover': { background: colors.neutral100 },
    [wide]: {
      width: 'var(--fold)',
      height: 'auto',
      borderBlockEnd: 0,
      borderInlineEnd: line,
      scrollMarginBlockStart: '4.5rem',
      scrollMarginInlineStart: 'var(--names)',
    },
  },
})
/**
 * Leaves 30% free above and below: in a day 60px high, the bar is 24px high.
 */
export const foldedBar = style({
  position: 'absolute',
  insetBlock: '30%',
  borderRadius: radii.sm,
  background: colors.neutral400,
  selectors: { '&[data-clash]': { background: colors.negative } },
})
/**
 * A clash is drawn as an inner shadow, because a border would take room and the fold cuts off what
 * overflows.
 */
export const foldedName = style({
  ...textEllipsis(2),
  padding: `${spacings.s2} ${spacings.s4}`,
  borderRadius: radii.sm,
  background: colors.neutral200,
  color: colors.neutral800,
  fontSize: fontSizes.overline,
  lineHeight: 1.25,
  textAlign: 'start',
  overflowWrap: 'anywhere',
  selectors: {
    '&[data-whole]': { flex: 1 },
    '&[data-clash]': { boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.negative}` },
  },
})
export const foldedRest = style({
  color: colors.neutral700,
  fontSize: fontSizes.overline,
  fontWeight: fontWeights.bold,
})

/**
 * Lies over the tracks but under the bookings, and lets presses through to whatever is beneath it.
 */
export const now = style({
  position: 'absolute',
  zIndex: 1,
  insetInline: 0,
  height: 2,
  background: colors.negative,
  pointerEvents: 'none',
  selectors: { [wide]: { insetInline: 'auto', insetBlock: 0, width: 2, height: 'auto' } },
})
/**
 * Moved back by half its own size, so that its middle stands at now however long the text is.
 */
export const nowLabel = style({
  position: 'absolute',
  insetInline: 0,
  translate: '0 -50%',
  borderRadius: radii.sm,
  background: colors.negative,
  color: colors.neutral0,
  fontSize: fontSizes.overline,
  fontWeight: fontWeights.bold,
  lineHeight: '20px',
  textAlign: 'center',
  selectors: { [wide]: { insetInline: 'auto', paddingInline: spacings.s4, translate: '-50%' } },
})
// From right to left, half its width lies on the other side, so the sign is turned as for the
// hours.
globalStyle(`[dir=rtl] [data-wide] ${nowLabel}`, { translate: '50%' })
