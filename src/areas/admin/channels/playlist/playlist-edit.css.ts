import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const zoneField = style({ maxWidth: 420, marginBlockEnd: spacings.s20 })
