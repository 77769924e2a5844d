import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const pictures = style([scrollSideways])

export const tile = style({
  position: 'relative',
  flex: 'none',
  width: 96,
  height: 96,
  borderRadius: radii.md,
  overflow: 'hidden',
})
export const progress = style({ position: 'absolute', insetInline: spacings.s8, insetBlockEnd: spacings.s8 })
export const menu = style({ position: 'absolute', insetBlockStart: 0, insetInlineEnd: 0 })
export const retry = style({ position: 'absolute', insetBlockStart: 0, insetInlineStart: 0 })
export const problem = style({
  position: 'absolute',
  insetInline: 0,
  insetBlockEnd: 0,
  padding: spacings.s4,
  background: colors.negativePale,
  color: colors.negative,
  ...typographyCss('caption'),
})

export const size = style({ ...typographyCss('caption'), color: colors.neutral600 })
export const wrong = style({ ...typographyCss('caption'), color: colors.negative })
