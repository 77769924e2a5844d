import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings, zIndices } from '~/kit/styles/tokens'

export const facts = style({ minHeight: '1.5em', color: colors.neutral600, fontSize: fontSizes.bodySm })

/** On the card's link, and in line with those beside it, however long the names are. */
export const button = style({
  position: 'relative',
  zIndex: zIndices.above,
  width: '100%',
  marginBlockStart: 'auto',
  paddingBlockStart: spacings.s8,
})
