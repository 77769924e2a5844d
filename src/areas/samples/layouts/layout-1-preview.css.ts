/*
 * Centres a person's details in one column, packed towards the top.
 */
import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const person = style({
  display: 'grid',
  justifyItems: 'center',
  alignContent: 'start',
  gap: spacings.s4,
  height: '100%',
  textAlign: 'center',
})
