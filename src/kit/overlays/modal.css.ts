import { style } from '@vanilla-extract/css'
import { colors, spacings, zIndices } from '~/kit/styles/tokens'

/** The words of a question, close below its title. */
export const text = style({ paddingTop: 0, color: colors.neutral700 })

export const cornerButton = style({
  position: 'absolute',
  zIndex: zIndices.above,
  top: spacings.s12,
  insetInlineEnd: spacings.s12,
})
