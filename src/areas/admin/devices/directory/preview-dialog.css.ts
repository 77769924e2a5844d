import { style } from '@vanilla-extract/css'

export const screen = style({ display: 'grid', height: 'min(60vh, 30rem)' })
