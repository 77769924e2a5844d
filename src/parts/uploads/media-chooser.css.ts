import { style } from '@vanilla-extract/css'
import { stack } from '~/kit/styles/arranging.css'
import { spacings } from '~/kit/styles/tokens'

export const chooser = stack
export const dropText = style({ marginInlineStart: spacings.s8 })
