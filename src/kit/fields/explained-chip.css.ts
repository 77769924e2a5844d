import { style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

/** On a phone the rest of the field is one large button, which would lie over it. */
export const chip = style({ zIndex: 1 })

export const lock = style({
  display: 'inline',
  marginInlineStart: spacings.s4,
  verticalAlign: 'text-bottom',
  color: colors.neutral700,
})
