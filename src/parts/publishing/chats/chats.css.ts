import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const chatRowEnd = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'flex-end',
  gap: spacings.s4,
})
