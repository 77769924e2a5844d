/*
 * Sets the translation switch small and grey at the start of its line; negative margins cancel
 * some of the space around the button.
 */
import { style } from '@vanilla-extract/css'
import { oneLine, typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const line = style({ ...typographyCss('bodySm'), justifySelf: 'start', color: colors.neutral700 })

/** In line with the text above it. */
export const button = style({
  whiteSpace: oneLine,
  marginInlineStart: `calc(-1 * ${spacings.s4})`,
  marginBlock: `calc(-1 * ${spacings.s8})`,
})
