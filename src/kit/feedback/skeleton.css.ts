import { keyframes, style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

/** Only how well it is seen changes: a phone does that by the way, while colours would take half of its time. */
const breathe = keyframes({ from: { opacity: 0.55 }, '50%': { opacity: 1 }, to: { opacity: 0.55 } })

export const skeleton = style({
  display: 'block',
  maxWidth: '100%',
  width: '100%',
  height: 16,
  flex: 'none',
  borderRadius: radii.sm,
  background: colors.neutral300,
  opacity: 0.55,
  animation: `${breathe} 1.6s ease-in-out infinite`,
  '@media': { '(prefers-reduced-motion: reduce)': { animation: 'none' } },
})

export const circle = style({ borderRadius: radii.full, aspectRatio: '1', width: 'auto' })

/** The letters of a line are 0.7 times its font size high; the rest is the room between lines. */
export const line = style({ height: '0.7em', marginBlock: '0.375em' })
