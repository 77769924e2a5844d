import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const tags = style({ display: 'grid', gap: spacings.s8 })
export const note = style({ ...typographyCss('bodySm'), color: colors.neutral600 })
