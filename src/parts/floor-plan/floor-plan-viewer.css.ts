import { globalStyle, style } from '@vanilla-extract/css'
import { durations, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

export const viewer = style({
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s12,
  height: '100%',
  minHeight: 0,
})

/** On a phone, what narrows the search has a row of its own below the building and its floors. */
export const tools = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
  paddingInline: spacings.s12,
  '@media': { [desk]: { paddingInline: 0 } },
})

export const own = style({
  display: 'flex',
  gap: spacings.s8,
  order: 2,
  minWidth: 0,
  '@media': { [desk]: { order: 0 } },
})

export const floors = style({
  alignSelf: 'start',
  display: 'flex',
  flex: 1,
  minWidth: '6.25rem',
  // They arrive last, and are taller than what stands beside them.
  selectors: { ':not(:empty) + &': { minHeight: 52 } },
})

export const plan = style({ position: 'relative', flex: 1, minHeight: 0, transition: `opacity ${durations.normal}` })

/** Nobody sees how it moves to the place that it is about. */
export const unframed = style({ opacity: 0 })

export const spinner = style({ position: 'absolute', insetBlockStart: spacings.s16, insetInlineEnd: spacings.s16 })

export const message = style({ position: 'absolute', inset: 0, alignContent: 'center' })

/** Says something about the plan that it lies on. */
export const note = style({
  position: 'absolute',
  insetBlockStart: spacings.s8,
  insetInline: spacings.s12,
  maxWidth: 480,
  marginInline: 'auto',
  borderRadius: radii.md,
  boxShadow: shadows.lg,
})

/** Lies over the plan on a phone, which needs all the room. */
export const foot = style({
  position: 'absolute',
  insetInline: spacings.s12,
  insetBlockEnd: `calc(${spacings.s12} + env(safe-area-inset-bottom))`,
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s16,
  pointerEvents: 'none',
  '@media': { [desk]: { position: 'static', pointerEvents: 'auto' } },
})

/** Between the buttons, the plan is touched. */
globalStyle(`${foot} > *`, { pointerEvents: 'auto' })

export const buttons = style({ display: 'flex', gap: spacings.s8, marginInlineStart: 'auto' })

export const onlyWide = style({ display: 'none', '@media': { [desk]: { display: 'inline-grid' } } })
