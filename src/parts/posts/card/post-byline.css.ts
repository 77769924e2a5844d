import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, spacings } from '~/kit/styles/tokens'

export const line = style({ display: 'flex', alignItems: 'center', gap: spacings.s12, minWidth: 0 })
export const words = style({ display: 'grid', flex: 1, minWidth: 0 })
export const facts = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  columnGap: spacings.s8,
  // On a phone it may lie on the ground of the page, which has a colour.
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
})
export const featured = style({
  display: 'inline-flex',
  alignItems: 'center',
  // A finger needs more than the line.
  minHeight: 24,
  gap: spacings.s4,
  color: colors.brand1,
  fontWeight: fontWeights.bold,
})
export const expiring = style({ color: colors.warning, fontWeight: fontWeights.bold })
/** Its touch area reaches over the edge of the card's padding. */
export const menu = style({ marginBlock: `calc(-1 * ${spacings.s4})`, marginInlineEnd: `calc(-1 * ${spacings.s12})` })
