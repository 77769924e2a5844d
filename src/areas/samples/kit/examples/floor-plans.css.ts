/*
 * Frames the floor plans of the examples and spaces the tools above them. The low frame builds on
 * the normal one and must stay below it, since its height wins by coming later.
 */
import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const plan = style({ height: 'min(70vh, 560px)', borderRadius: radii.xl, background: colors.neutral200 })

export const framed = style([plan, { height: 200 }])

export const tools = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8, marginBottom: spacings.s12 })
