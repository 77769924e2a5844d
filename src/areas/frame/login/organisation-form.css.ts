/*
 * Stacks the form's fields with a gap, and sets its buttons side by side in columns of equal
 * width.
 */
import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const form = style({ display: 'grid', gap: spacings.s20 })

export const buttons = style({
  display: 'grid',
  gridAutoFlow: 'column',
  gridAutoColumns: '1fr',
  gap: spacings.s8,
})
