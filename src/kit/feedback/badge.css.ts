import { style, styleVariants } from '@vanilla-extract/css'
import { tinted } from '~/kit/styles/surfaces.css'
import { colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

const badge = style({
  display: 'inline-flex',
  alignItems: 'center',
  gap: 6,
  minHeight: 28,
  maxWidth: '100%',
  paddingInline: spacings.s10,
  borderRadius: radii.full,
  fontSize: fontSizes.caption,
  fontWeight: fontWeights.bold,
  whiteSpace: 'nowrap',
})

const shade = (color: string, ground: number, ink: number) => ({
  background: `color-mix(in oklab, ${color} ${ground}%, ${colors.neutral0})`,
  color: `color-mix(in oklab, ${color} ${ink}%, ${colors.brand3})`,
})

export const tone = styleVariants({
  neutral: [badge, { background: colors.neutral200, color: colors.neutral700 }],
  good: [badge, shade(colors.positive, 9, 88)],
  warn: [badge, shade(colors.warning, 10, 90)],
  bad: [badge, shade(colors.negative, 10, 86)],
  info: [badge, shade(colors.brand1, 9, 100)],
  own: [badge, tinted, { vars: { '--dot': 'var(--tint)' }, background: 'var(--wash)', color: 'var(--ink)' }],
})

export const dotted = style({
  selectors: {
    '&::before': {
      content: '""',
      flex: 'none',
      width: 8,
      height: 8,
      borderRadius: radii.full,
      background: 'var(--dot, currentColor)',
    },
  },
})
