import { globalStyle, style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const corner = style({
  position: 'absolute',
  top: spacings.s20,
  insetInlineEnd: spacings.s20,
  height: spacings.s32,
  minHeight: 0,
  // A finger needs more than the eye.
  '::after': { content: '""', position: 'absolute', insetInline: 0, insetBlock: `calc(${spacings.s8} * -1)` },
})
globalStyle(`${corner} svg`, { strokeWidth: 1 })
