/*
 * Styles a scrolling window with two lists in it and the pictures with their captions.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { colors, radii, spacings } from '~/kit/styles/tokens'
import { window as scrolling } from './grids.css'

export const window = style([scrolling, { height: 640 }])
/**
 * At least as high as the window, so a band can also be started in the empty space below short
 * lists.
 */
export const lists = style({
  display: 'grid',
  alignContent: 'start',
  gap: spacings.s20,
  gridTemplateColumns: 'minmax(0, 1fr)',
  minHeight: '100%',
})

export const figure = style({ margin: 0, minWidth: 0 })
/**
 * The height comes from a custom property that has to be set further up; the picture is cropped to
 * fill it.
 */
export const picture = style({
  width: '100%',
  height: 'var(--picture-height)',
  borderRadius: radii.lg,
  objectFit: 'cover',
  background: colors.neutral200,
})
export const caption = style([cutOff, { ...typographyCss('bodySm'), padding: spacings.s4 }])
