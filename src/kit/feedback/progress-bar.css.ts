import { style } from '@vanilla-extract/css'
import { colors, durations, radii } from '~/kit/styles/tokens'

export const bar = style({
  height: 8,
  borderRadius: radii.full,
  background: colors.neutral300,
  overflow: 'hidden',
})

export const done = style({
  display: 'block',
  height: '100%',
  borderRadius: 'inherit',
  background: colors.brand1,
  transition: `width ${durations.slow}`,
})
