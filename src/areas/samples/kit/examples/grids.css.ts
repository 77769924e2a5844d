/*
 * Styles the cards and the scrolling frame of the grid examples. Outlines are inset shadows, which
 * take no room in the layout as borders would.
 */
import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, shadows, spacings } from '~/kit/styles/tokens'

/**
 * Without the minimum of 0, a picture in a grid or flex cell could refuse to shrink below its own
 * height.
 */
export const picture = style({
  width: '100%',
  height: '100%',
  minHeight: 0,
  borderRadius: radii.lg,
  objectFit: 'cover',
  background: colors.neutral200,
})

export const person = style({ display: 'grid', gap: spacings.s4, padding: spacings.s4 })

export const post = style({
  display: 'grid',
  gap: spacings.s8,
  padding: spacings.s8,
  borderRadius: radii.xl,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.sm}`,
})
export const postText = style({ padding: spacings.s12 })

/**
 * The fixed height makes the content scroll in here and not with the page.
 */
export const window = style({
  height: 480,
  overflow: 'auto',
  padding: spacings.s16,
  borderRadius: radii.xl,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
})
