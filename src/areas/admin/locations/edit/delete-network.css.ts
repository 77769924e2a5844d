import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

/** Hundreds may go at once. */
export const names = style({
  maxHeight: 168,
  margin: 0,
  padding: `${spacings.s12} ${spacings.s16}`,
  overflow: 'auto',
  borderRadius: radii.md,
  background: colors.neutral100,
  listStyle: 'none',
  overflowWrap: 'anywhere',
})
