import { style } from '@vanilla-extract/css'
import { picture as image } from '~/kit/styles/surfaces.css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const opener = style({ display: 'block', width: '100%', borderRadius: radii.lg, cursor: 'zoom-in' })
export const picture = style([image, { display: 'block', maxHeight: 420 }])
export const film = style([image, { maxHeight: 420, background: colors.neutral900 }])
export const card = style({ aspectRatio: '16 / 9', overflow: 'hidden', borderRadius: radii.lg })
export const page = style({ display: 'grid', gap: spacings.s8, justifyItems: 'start' })
export const frame = style({
  width: '100%',
  height: 360,
  border: 0,
  borderRadius: radii.lg,
  background: colors.neutral0,
})
