import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const more = style({
  position: 'relative',
  minWidth: 32,
  height: 24,
  paddingInline: spacings.s8,
  borderRadius: radii.full,
  background: colors.neutral200,
  color: colors.neutral800,
  fontSize: fontSizes.caption,
  fontWeight: fontWeights.bold,
  // Where words may break anywhere, "+10" would too.
  whiteSpace: 'nowrap',
  cursor: 'pointer',
  selectors: {
    '&::after': { content: '', position: 'absolute', inset: '-10px -6px' },
    '&[data-hovered], &[aria-expanded=true]': { background: colors.neutral300 },
  },
})
