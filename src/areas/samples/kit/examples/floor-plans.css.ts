import { style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

export const plan = style({ height: 'min(70vh, 560px)', borderRadius: radii.xl, background: colors.neutral200 })

export const framed = style([plan, { height: 200 }])
