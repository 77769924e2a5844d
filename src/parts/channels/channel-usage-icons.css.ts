import { style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

export const icons = style({ display: 'flex', gap: spacings.s12, color: colors.neutral600 })
export const icon = style({ display: 'inline-flex', padding: spacings.s4 })
