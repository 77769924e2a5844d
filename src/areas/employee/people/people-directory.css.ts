import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors } from '~/kit/styles/tokens'

export const words = style({ ...typographyCss('bodySm'), display: 'grid', minWidth: 0 })
export const place = style({ color: colors.neutral600 })
