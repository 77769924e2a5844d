import { style } from '@vanilla-extract/css'
import { colors, fontSizes } from '~/kit/styles/tokens'

export const note = style({ color: colors.neutral800, fontSize: fontSizes.bodySm })
