import { style } from '@vanilla-extract/css'

export const printout = style({ display: 'none' })
