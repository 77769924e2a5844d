import { style } from '@vanilla-extract/css'
import { row, wrappingRow } from '~/kit/styles/arranging.css'
import { spacings } from '~/kit/styles/tokens'

export const box = style([row, { gap: spacings.s12, width: '100%' }])
export const ways = style([wrappingRow, { flex: 1 }])
export const progress = style({ flex: 1 })
