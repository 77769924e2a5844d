import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const tabs = style({ marginBlockEnd: spacings.s12 })
