import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const bar = style({
  background: colors.neutral0,
  borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}`,
  paddingBlockEnd: 'env(safe-area-inset-bottom)',
})

export const people = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  width: '100%',
  minHeight: 56,
  paddingInline: spacings.s20,
  fontWeight: fontWeights.bold,
  textAlign: 'start',
  cursor: 'pointer',
  selectors: { '&[aria-current]': { color: colors.brand1 } },
})
