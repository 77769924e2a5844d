import { style } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

/** An upright display has to fit too, with something of the page around it. */
const height = '56dvh'

export const display = style({
  overflow: 'hidden',
  // What it shows has the display's shape, without the frame.
  boxSizing: 'content-box',
  aspectRatio: 'var(--ratio)',
  width: `min(100% - 12px, calc(${height} * var(--ratio)))`,
  marginInline: 'auto',
  border: `6px solid ${colors.neutral900}`,
  borderRadius: radii.lg,
  selectors: { '&[data-stopped]': { filter: 'grayscale(1) brightness(0.6)' } },
})
