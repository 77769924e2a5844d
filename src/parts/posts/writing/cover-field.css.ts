import { style } from '@vanilla-extract/css'
import { picture as framedPicture } from '~/kit/styles/surfaces.css'
import { spacings } from '~/kit/styles/tokens'

export const cover = style({ position: 'relative', minHeight: 44 })
export const picture = style([framedPicture, { display: 'block', height: 160 }])
export const progress = style({ position: 'absolute', insetInline: spacings.s16, insetBlockStart: 136 })
export const buttons = style({
  position: 'absolute',
  insetBlockStart: spacings.s8,
  insetInlineEnd: spacings.s8,
  display: 'flex',
  gap: spacings.s4,
})
