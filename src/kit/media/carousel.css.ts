import { style } from '@vanilla-extract/css'
import { borderWidths, colors, durations, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

/** What lies in it is as large as it is, also a picture. */
const filled = { display: 'grid', gridTemplate: 'minmax(0, 1fr) / minmax(0, 1fr)' } as const

export const carousel = style({
  ...filled,
  position: 'relative',
  height: '100%',
  minWidth: 0,
  isolation: 'isolate',
})

/** Up and down still scrolls the page. Around it, what scrolls to the side itself keeps that with `--side-drag: auto`. */
export const draggable = style({ touchAction: 'var(--side-drag, pan-y)', userSelect: 'none' })

export const next = style({})
export const previous = style({})
export const shown = style({})
export const leaving = style({})

export const slide = style({
  ...filled,
  gridArea: '1 / 1',
  minWidth: 0,
  minHeight: 0,
  visibility: 'hidden',
  selectors: {
    [`&.${shown}`]: { visibility: 'inherit', transition: `opacity ${durations.normal}` },
    [`&.${leaving}:not(${shown})`]: {
      zIndex: 1,
      opacity: 0,
      transition: `opacity ${durations.slower}, visibility ${durations.slower}`,
    },
    // While it is dragged, the one that would come next shines through.
    [`${carousel}[data-towards] &.${shown}`]: { zIndex: 1, opacity: 'calc(1 - var(--dragged))', transition: 'none' },
    [`${carousel}[data-towards=next] &.${next}, ${carousel}[data-towards=previous] &.${previous}`]: {
      zIndex: 0,
      visibility: 'inherit',
      opacity: 1,
      transition: 'none',
    },
  },
})

/** In the corner in which the pictures of cards and posts have nothing to say. */
export const dots = style({
  position: 'absolute',
  insetBlockStart: spacings.s4,
  insetInlineEnd: spacings.s16,
  zIndex: 2,
  display: 'flex',
  maxWidth: `calc(100% - ${spacings.s32})`,
  '::before': {
    content: '',
    position: 'absolute',
    insetBlock: spacings.s10,
    insetInline: 0,
    borderRadius: radii.full,
    background: colors.neutral0,
    boxShadow: shadows.md,
  },
  '@container': {
    // There a slide may have its words beside its picture, and they keep to the picture.
    '(aspect-ratio > 3 / 2)': { maxWidth: '40%' },
    // On a tile as low as this they would hide the picture, so they wait for the pointer.
    '(height < 180px)': {
      '@media': {
        '(prefers-reduced-motion: no-preference)': {
          transition: `opacity ${durations.fast}`,
          selectors: { [`${carousel}:not(:hover, :focus-within) > &`]: { opacity: 0, pointerEvents: 'none' } },
        },
      },
    },
  },
})

export const quietDots = style({
  '@media': {
    '(prefers-reduced-motion: no-preference)': {
      selectors: { '&:not(:focus-within)': { opacity: 0, pointerEvents: 'none' } },
    },
  },
})

export const dot = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  width: 32,
  minWidth: 0,
  height: 44,
  borderRadius: radii.full,
  cursor: 'pointer',
  '::before': {
    content: '',
    width: 8,
    height: 8,
    borderRadius: radii.full,
    background: colors.neutral500,
    transition: `width ${durations.normal}`,
  },
  selectors: { '&[aria-current=true]::before': { width: 20, background: colors.brand1 } },
  '@media': { [mediaQueries.hoverEnabled]: { width: 24 } },
  outlineOffset: `calc(-1 * ${borderWidths.fatter})`,
})
