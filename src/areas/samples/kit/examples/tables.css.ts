/*
 * Styles for the table samples: a display's picture beside its two lines of text, and a box 480
 * pixels high that scrolls its own content.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const display = style({ display: 'flex', alignItems: 'center', gap: spacings.s14, minWidth: 0 })
/**
 * Without minWidth 0 this flex item would refuse to shrink below its content, and a long name
 * could not be cut off.
 */
export const words = style({ display: 'grid', minWidth: 0 })
export const name = style([cutOff, { display: 'block' }])
export const place = style({ ...typographyCss('bodySm'), color: colors.neutral700 })

/** Something that scrolls by itself, as a dialog does. */
export const window = style({
  height: 480,
  overflow: 'auto',
  padding: spacings.s16,
  borderRadius: radii.xl,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
})
