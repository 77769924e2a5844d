import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Beside each other as long as both have room. */
export const pair = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 9.5rem), 1fr))',
  gap: spacings.s12,
})
