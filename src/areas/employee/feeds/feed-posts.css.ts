/*
 * Stacks a feed's posts in one column, with a notice that floats over them and rows placed by
 * transform.
 */
import { style } from '@vanilla-extract/css'
import { spacings, zIndices } from '~/kit/styles/tokens'

export const top = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  scrollMarginBlockStart: `calc(var(--covered-top, 0px) + ${spacings.s16})`,
})

/** Takes no room, so that nothing moves when it comes. */
export const news = style({
  position: 'sticky',
  zIndex: zIndices.above,
  top: `calc(var(--covered-top, 0px) + ${spacings.s16})`,
  justifySelf: 'center',
  height: 0,
  marginBlockEnd: `calc(-1 * ${spacings.s16})`,
})

/**
 * Positioned parent of the absolute rows. With scroll anchoring off, the browser doesn't shift the
 * scroll position when rows change.
 */
export const list = style({ position: 'relative', overflowAnchor: 'none' })
export const row = style({ position: 'absolute', insetInline: 0, top: 0 })
