/*
 * Styles the frame and the two kinds of slides. The frame's fixed height gives the picture's
 * `100%` something to refer to; `place` and `picture` build on shared surfaces.
 */
import { style } from '@vanilla-extract/css'
import { deep, picture as cardPicture } from '~/kit/styles/surfaces.css'
import { radii, spacings } from '~/kit/styles/tokens'

export const place = style([
  deep,
  { width: 'min(100%, 420px)', height: 240, padding: spacings.s8, borderRadius: radii.xl },
])

export const picture = style([cardPicture, { height: '100%' }])

export const words = style({ alignSelf: 'end', padding: spacings.s20 })
