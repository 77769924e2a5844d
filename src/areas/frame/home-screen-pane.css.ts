import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const hint = style({ display: 'flex', alignItems: 'center', gap: spacings.s8 })
