import { style } from '@vanilla-extract/css'
import { colors } from '~/kit/styles/tokens'

export const place = style({
  position: 'relative',
  overflow: 'hidden',
  width: '100%',
  height: '100%',
  background: colors.neutral900,
})

/** A display isn't mirrored where people read from right to left. */
export const player = style({
  position: 'absolute',
  top: '50%',
  left: '50%',
  width: '100%',
  height: '100%',
  transform: 'translate(-50%, -50%)',
  border: 0,
})

export const cover = style({
  position: 'absolute',
  inset: 0,
  display: 'grid',
  placeItems: 'center',
  color: colors.neutral700,
  background: colors.neutral100,
})
