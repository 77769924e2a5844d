import { style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

export const common = style({ marginBlockStart: spacings.s4 })

export const intro = style({ marginBlockEnd: spacings.s12, color: colors.neutral700 })
export const others = style({ display: 'grid', gap: spacings.s12 })
export const other = style({ display: 'flex', alignItems: 'center', gap: spacings.s8 })
export const origin = style({ color: colors.neutral700 })
