/*
 * Lays out a one-line strip in which the text takes the free width, its edge drawn as an inset
 * shadow that adds nothing to the size.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const line = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  padding: spacings.s4,
  paddingInlineStart: spacings.s12,
  borderRadius: radii.xl,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}`,
})
/**
 * Without the zero minimum width, a long word could push its neighbours out of the line.
 */
export const words = style({ ...typographyCss('bodySm'), flex: 1, minWidth: 0, color: colors.neutral900 })
