/*
 * Fits as many columns of at least 340 pixels as there is room for; `min(100%, …)` keeps a card
 * from overflowing a narrower screen.
 */
import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const charts = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 340px), 1fr))',
  alignItems: 'start',
  gap: spacings.s16,
})
export const wide = style({ gridColumn: '1 / -1' })
