import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const note = style({ display: 'block', color: colors.neutral700, fontSize: fontSizes.bodySm })

export const end = style({ display: 'flex', alignItems: 'center', justifyContent: 'end', gap: spacings.s8 })
