import { keyframes, style } from '@vanilla-extract/css'
import { borderWidths, radii } from '~/kit/styles/tokens'

const turn = keyframes({ to: { rotate: '1turn' } })

export const spinner = style({
  display: 'inline-block',
  flex: 'none',
  width: 20,
  height: 20,
  border: `${borderWidths.fatter} solid currentColor`,
  borderInlineEndColor: 'transparent',
  borderRadius: radii.full,
  animation: `${turn} 0.8s linear infinite`,
  '@media': { '(prefers-reduced-motion: reduce)': { animationDuration: '4s' } },
})

export const large = style({ width: 40, height: 40, borderWidth: borderWidths.fattest })
