import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const loading = style({ display: 'grid', placeItems: 'center', minHeight: 120 })
export const current = style({
  padding: spacings.s12,
  marginBlockEnd: spacings.s8,
  borderRadius: radii.lg,
  background: colors.brandPale,
  color: colors.brand1,
  fontWeight: fontWeights.bold,
})
export const none = style({ color: colors.neutral600, paddingInline: spacings.s12 })

/** One after the other, along a line. */
export const versions = style({ display: 'grid' })
export const version = style({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  paddingInlineStart: spacings.s24,
  paddingBlock: spacings.s8,
  '::before': {
    content: '""',
    position: 'absolute',
    insetInlineStart: spacings.s4,
    insetBlock: 0,
    borderInlineStart: `${borderWidths.fat} solid ${colors.neutral300}`,
  },
  '::after': {
    content: '""',
    position: 'absolute',
    insetInlineStart: 0,
    insetBlockStart: spacings.s24,
    width: 10,
    height: 10,
    borderRadius: radii.full,
    background: colors.neutral500,
  },
  selectors: { '&[data-last]::before': { insetBlockEnd: 'auto', height: spacings.s24 } },
})
export const words = style({ display: 'grid', gap: spacings.s4, flex: 1, minWidth: 0 })
export const date = style({ fontWeight: fontWeights.bold })
export const author = style({
  ...typographyCss('bodySm'),
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minHeight: 20,
  color: colors.neutral700,
})
