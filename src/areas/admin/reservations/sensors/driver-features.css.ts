import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const features = style({ display: 'flex', alignItems: 'center', gap: spacings.s8 })
export const withNames = style([features, { flexWrap: 'wrap', alignSelf: 'start', columnGap: spacings.s16 }])
export const feature = style({ display: 'inline-flex', alignItems: 'center', gap: spacings.s4 })
export const rest = style({ padding: 0, fontSize: fontSizes.bodySm, color: colors.neutral700 })
