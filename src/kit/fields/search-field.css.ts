import { style } from '@vanilla-extract/css'
import { radii, spacings } from '~/kit/styles/tokens'

export const round = style({ borderRadius: radii.full, paddingInline: spacings.s16 })
