/*
 * Styles the name cell of the people table: an avatar beside two stacked lines that may shrink
 * below their content's width.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const person = style({ display: 'flex', alignItems: 'center', gap: spacings.s14, minWidth: 0 })
export const words = style({ display: 'grid', minWidth: 0 })
export const jobTitle = style({ ...typographyCss('bodySm'), color: colors.neutral700 })
