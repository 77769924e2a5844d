import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const lines = style({ display: 'grid', gap: spacings.s12, paddingTop: spacings.s16 })
