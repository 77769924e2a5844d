import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { card as surface, picture as image } from '~/kit/styles/surfaces.css'
import { colors, spacings } from '~/kit/styles/tokens'

export const card = style([surface, { position: 'relative', display: 'grid', gap: spacings.s8, justifyItems: 'start' }])
export const link = style({ color: colors.neutral900, textDecoration: 'underline', textUnderlineOffset: '3px' })
export const picture = style([image, { maxHeight: 360 }])
export const time = style({ ...typographyCss('caption'), color: colors.neutral600 })
