/*
 * Frames for pictures in the editor: clipped round corners, square gallery tiles, and a fade
 * during an upload.
 */
import { style } from '@vanilla-extract/css'
import { radii } from '~/kit/styles/tokens'

const picture = style({ position: 'relative', display: 'block', overflow: 'hidden' })
export const single = style([picture, { borderRadius: radii.lg }])
export const tile = style([picture, { aspectRatio: '1', borderRadius: radii.md }])
export const underWay = style({ opacity: 0.6 })
