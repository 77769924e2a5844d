import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const note = style({ ...typographyCss('bodySm'), marginBlockEnd: spacings.s16, color: colors.neutral700 })

/** In the small window of a filter. */
export const choices = style({ minWidth: 240, padding: spacings.s12 })
