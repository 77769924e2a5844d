import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const widgets = style({ display: 'grid', gap: spacings.s24 })
