import { style } from '@vanilla-extract/css'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const link = style({
  position: 'fixed',
  zIndex: 30,
  // Above the page, however many lines it has.
  insetBlockEnd: '100%',
  insetInlineStart: spacings.s8,
  minHeight: 44,
  paddingInline: spacings.s16,
  borderRadius: radii.md,
  background: colors.neutral900,
  color: colors.neutral0,
  fontWeight: fontWeights.bold,
  selectors: { '&:focus': { insetBlock: `${spacings.s8} auto` } },
})
