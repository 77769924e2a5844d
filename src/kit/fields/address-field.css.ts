import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const parts = style({ display: 'grid', gap: spacings.s8 })
export const pair = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 2fr) minmax(0, 3fr)', gap: spacings.s8 })
