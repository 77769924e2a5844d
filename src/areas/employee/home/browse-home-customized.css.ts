/*
 * Arranges a home page as content above a footer, with a die that turns.
 */
import { style } from '@vanilla-extract/css'
import { durations, spacings } from '~/kit/styles/tokens'

/** The footer ends the screen, however short the page. */
export const screen = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gridTemplateRows: '1fr auto',
  minHeight: 'var(--page-height, 100dvh)',
})
/**
 * Sets the height that screen reads, so its minimum drops from the full viewport to nothing.
 */
export const page = style({ vars: { '--page-height': '0px' } })

/**
 * Invisible while shuffling, but keeps its room.
 */
export const content = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignContent: 'start',
  gap: spacings.s24,
  selectors: { '&[data-shuffling]': { opacity: 0 } },
})

/**
 * The angle comes from outside as a variable; changing it starts the turn.
 */
export const dice = style({
  justifySelf: 'center',
  rotate: 'var(--angle)',
  transition: `rotate ${durations.slower} ease-out`,
})
