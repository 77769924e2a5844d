import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const bar = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: spacings.s8 })
