import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

/** Code reads from the left everywhere. */
export const code = style({
  direction: 'ltr',
  margin: 0,
  padding: spacings.s16,
  overflowX: 'auto',
  borderRadius: radii.md,
  background: colors.neutral100,
  fontFamily: 'monospace',
  fontSize: '0.875rem',
  textAlign: 'start',
})
