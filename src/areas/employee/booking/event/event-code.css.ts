import { style } from '@vanilla-extract/css'
import { stack } from '~/kit/styles/arranging.css'

export const code = style([stack, { justifyItems: 'center' }])
