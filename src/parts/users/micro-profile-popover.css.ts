import { keyframes, style } from '@vanilla-extract/css'
import { borderWidths, colors, durations, radii, shadows, spacings } from '~/kit/styles/tokens'

const appear = keyframes({ from: { opacity: 0 } })

/** Reaches up to its element, so that the pointer doesn't leave the person on its way across the gap. */
export const popover = style({
  position: 'fixed',
  inset: 'auto',
  boxSizing: 'border-box',
  width: '336px',
  margin: 0,
  padding: 'var(--gap) 0',
  border: 0,
  overflow: 'visible',
  background: 'none',
  color: colors.neutral900,
  font: 'inherit',
  textAlign: 'start',
  whiteSpace: 'normal',
  cursor: 'auto',
  animation: `${appear} ${durations.normal}`,
})

export const surface = style({
  padding: spacings.s8,
  background: colors.neutral0,
  borderRadius: radii.lg,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.lg}`,
  outline: `${borderWidths.default} solid transparent`,
})
