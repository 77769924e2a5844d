import { style } from '@vanilla-extract/css'
import { colors } from '~/kit/styles/tokens'

/** Above the page with its bars, and below dialogs, panes and toasts. */
export const cover = style({
  position: 'fixed',
  insetInline: 0,
  top: 0,
  // The keyboard of a phone takes its part.
  height: 'var(--visual-viewport-height, 100dvh)',
  zIndex: 20,
  overflow: 'hidden',
  background: colors.neutral200,
  outline: 'none',
})
