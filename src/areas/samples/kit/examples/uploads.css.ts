/*
 * Styles the dashed area that takes dropped files; its content is centred and it grows from a
 * minimum height of 160 pixels.
 */
import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const dropArea = style({
  display: 'grid',
  placeItems: 'center',
  gap: spacings.s12,
  minHeight: 160,
  padding: spacings.s20,
  border: `${borderWidths.fat} dashed ${colors.neutral400}`,
  borderRadius: radii.lg,
  background: colors.neutral100,
  color: colors.neutral700,
  textAlign: 'center',
})
