/*
 * Lays out the row of one chosen place: picture, words that take the remaining width, and the
 * cross.
 */
import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const card = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 72,
  paddingBlock: spacings.s4,
})
export const words = style({ display: 'grid', flex: 1, minWidth: 0 })
export const details = style({ color: colors.neutral700, fontSize: fontSizes.bodySm })
/**
 * Holds one line open while there is no status, so the row keeps its height.
 */
export const status = style({ minHeight: '1.5em', fontSize: fontSizes.bodySm })
/** Its cross stands below that of the drawer. */
export const remove = style({ marginInlineEnd: -10 })
