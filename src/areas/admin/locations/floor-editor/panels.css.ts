import { globalStyle, style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Two fields beside each other. */
export const two = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  gap: spacings.s8,
  alignItems: 'start',
})
globalStyle(`${two} > :only-child`, { gridColumn: '1 / -1' })
