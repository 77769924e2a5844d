import { keyframes, style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

const appear = keyframes({ from: { opacity: 0 } })
const sweep = keyframes({ from: { translate: '-50% 0' }, to: { translate: '150% 0' } })

/** Most screens are there sooner, and then nobody sees it. */
const patience = '400ms'

export const line = style({
  position: 'fixed',
  top: 'env(safe-area-inset-top)',
  insetInline: 0,
  // Over the bar that stays there on a desk, under dialogs.
  zIndex: 30,
  height: 3,
  overflow: 'hidden',
  pointerEvents: 'none',
  animation: `${appear} 200ms ${patience} backwards`,
  '::before': {
    content: '',
    position: 'absolute',
    insetBlock: 0,
    left: 0,
    width: '50%',
    borderRadius: radii.full,
    background: colors.brand1,
    animation: `${sweep} 900ms ease-in-out infinite alternate`,
  },
  '@media': {
    '(prefers-reduced-motion: reduce)': { selectors: { '&::before': { width: '100%', animation: 'none' } } },
  },
})
