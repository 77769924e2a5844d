import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const bar = style({ display: 'flex', alignItems: 'center', gap: spacings.s12 })
export const search = style({ flex: 1, minWidth: 0, maxWidth: 480 })
export const found = style({ display: 'grid', flex: 1, minWidth: 0 })
