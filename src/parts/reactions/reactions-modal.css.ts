import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const tab = style({ display: 'inline-flex', alignItems: 'center', gap: spacings.s4 })
export const people = style({ display: 'grid', gap: spacings.s12, paddingTop: spacings.s12 })
export const person = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
})
