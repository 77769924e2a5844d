import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const tags = style({
  display: 'flex',
  flexWrap: 'wrap',
  gap: spacings.s8,
  padding: 0,
  margin: 0,
  listStyle: 'none',
})
