import { style, styleVariants } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { tinted } from '~/kit/styles/surfaces.css'
import { colors, fontFamilies, fontSizes, fontWeights, radii, shadows, spacings } from '~/kit/styles/tokens'

const count = style({
  display: 'inline-block',
  flex: 'none',
  borderRadius: radii.full,
  fontFamily: fontFamilies.regular,
  fontWeight: fontWeights.bold,
  fontVariantNumeric: 'tabular-nums',
  textAlign: 'center',
})

export const countSize = styleVariants({
  small: [count, { minWidth: 20, height: 20, paddingInline: 6, fontSize: fontSizes.overline, lineHeight: '20px' }],
  large: [count, { minWidth: 32, height: 28, paddingInline: 10, fontSize: fontSizes.bodySm, lineHeight: '28px' }],
})

export const countStatus = styleVariants({
  negative: { background: colors.negative, color: colors.neutral0 },
  neutral: { background: colors.neutral200, color: colors.neutral700 },
})

export const date = style({
  display: 'inline-grid',
  justifyItems: 'center',
  alignContent: 'center',
  flex: 'none',
  width: 'var(--size)',
  height: 'calc(var(--size) * 1.07)',
  borderRadius: radii.md,
  background: colors.neutral0,
  color: `var(--ink, ${colors.neutral900})`,
  boxShadow: `0 0 0 1px ${colors.neutral200}, ${shadows.md}`,
  fontSize: 'calc(var(--size) / 8 + 6px)',
  fontWeight: fontWeights.bold,
  lineHeight: 1.1,
  whiteSpace: 'nowrap',
})

export const day = style({
  fontFamily: fontFamilies.headlines,
  fontSize: 'calc(var(--size) * 0.42)',
  fontWeight: fontWeights.semibold,
})

export const tintLabel = style([
  tinted,
  {
    display: 'inline-flex',
    alignItems: 'center',
    gap: spacings.s8,
    minWidth: 0,
    maxWidth: '100%',
    color: 'var(--ink)',
    fontSize: fontSizes.bodySm,
    fontWeight: fontWeights.bold,
    '::before': {
      content: '',
      flex: 'none',
      width: 10,
      height: 10,
      borderRadius: 4,
      background: `var(--tint, ${colors.brand1})`,
    },
  },
])

export const tintLabelText = style({ ...textEllipsis(), lineHeight: undefined })
