import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const words = style({ display: 'grid', gap: spacings.s2, minWidth: 0 })
export const description = style({ ...typographyCss('bodySm'), color: colors.neutral600 })
