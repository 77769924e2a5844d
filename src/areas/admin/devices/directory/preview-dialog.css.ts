import { style } from '@vanilla-extract/css'
import { radii } from '~/kit/styles/tokens'

export const body = style({ display: 'grid', justifyItems: 'center' })

/** Has the shape of the display, and fits on the screen. */
export const screen = style({
  vars: { '--width': '16', '--height': '9' },
  aspectRatio: 'var(--width) / var(--height)',
  width: 'min(100%, calc(65dvh * var(--width) / var(--height)))',
  overflow: 'hidden',
  borderRadius: radii.md,
})
