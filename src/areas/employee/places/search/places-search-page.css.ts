import { style } from '@vanilla-extract/css'
import { widerStack } from '~/kit/styles/arranging.css'

export const results = style([widerStack, { position: 'relative' }])
/** It is as wide as the others, but takes no room. */
export const waiting = style({
  position: 'absolute',
  insetInline: 0,
  height: 0,
  overflow: 'clip',
  visibility: 'hidden',
})
