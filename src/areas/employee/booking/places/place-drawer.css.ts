import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const picked = style({ display: 'grid', justifyItems: 'start', alignContent: 'start', gap: spacings.s16 })
export const photo = style({ width: '100%', aspectRatio: '3 / 2' })
