import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const notes = style({ display: 'grid', gap: spacings.s4, fontSize: fontSizes.bodySm })

export const note = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, color: colors.neutral700 })

export const warning = style([note, { alignItems: 'start', color: colors.neutral900 }])
