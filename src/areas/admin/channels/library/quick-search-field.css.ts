import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { colors, spacings } from '~/kit/styles/tokens'

export const field = style({ maxWidth: 480, marginBlockEnd: spacings.s16 })
export const suggestion = style({ display: 'flex', alignItems: 'center', gap: spacings.s12, minWidth: 0 })
export const words = style({ display: 'grid', minWidth: 0 })
export const name = cutOff
export const kind = style([cutOff, { ...typographyCss('bodySm'), color: colors.neutral700 }])
