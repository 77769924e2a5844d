import { style } from '@vanilla-extract/css'
import { spacings, zIndices } from '~/kit/styles/tokens'

/** The last in the sheet, so that people reach its content first, though it stands at the top. */
export const closeButton = style({
  position: 'absolute',
  zIndex: zIndices.above,
  top: spacings.s16,
  insetInlineEnd: spacings.s10,
})

export const roomForCloseButton = style({ flex: 'none', paddingInlineEnd: spacings.s40 })
