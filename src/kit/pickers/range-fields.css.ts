import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Below each other where two don't fit side by side. */
export const pair = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 168px), 1fr))',
  gap: spacings.s16,
})
