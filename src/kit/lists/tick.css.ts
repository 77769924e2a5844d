import { style } from '@vanilla-extract/css'

export const tick = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  width: 24,
  height: 44,
  cursor: 'pointer',
  selectors: { '&[data-disabled]': { cursor: 'not-allowed' } },
})

/** Where the box lies on a picture, `--ring` sets it off. */
export const ringed = style({ boxShadow: 'var(--ring, none)' })
