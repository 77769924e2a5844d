/*
 * Styles that make pictures and framed pages fill their slide; pictures are cropped rather than
 * distorted.
 */
import { style } from '@vanilla-extract/css'
import { colors } from '~/kit/styles/tokens'

const filling = style({ width: '100%', height: '100%' })

export const picture = style([filling, { objectFit: 'cover', background: colors.neutral200 }])
export const page = style([filling, { border: 0, background: colors.neutral0 }])
