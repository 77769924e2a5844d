/*
 * Blends a faint pattern into a ground of one colour.
 */
import { style } from '@vanilla-extract/css'
import { colors, durations } from '~/kit/styles/tokens'

/**
 * `isolation` keeps the blending to this ground, and `overflow` cuts off the blur.
 */
export const cover = style({
  isolation: 'isolate',
  overflow: 'hidden',
  background: `var(--ground, ${colors.brand1})`,
})
export const pattern = style({
  display: 'block',
  width: '100%',
  height: '100%',
  objectFit: 'cover',
  mixBlendMode: 'overlay',
  opacity: 0.4,
  transition: `filter ${durations.normal} ease-in-out`,
})
export const blurry = style({ filter: 'blur(35px)' })
