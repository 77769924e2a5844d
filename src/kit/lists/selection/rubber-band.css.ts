import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii } from '~/kit/styles/tokens'

export const ground = style({ position: 'relative' })

export const band = style({
  position: 'absolute',
  zIndex: 1,
  border: `${borderWidths.fat} solid ${colors.brand1}`,
  borderRadius: radii.sm,
  pointerEvents: 'none',
  // A layer of its own: otherwise all pictures below are drawn again whenever it grows.
  willChange: 'transform',
  selectors: { '&::before': { content: '', position: 'absolute', inset: 0, background: colors.brand1, opacity: 0.12 } },
})
