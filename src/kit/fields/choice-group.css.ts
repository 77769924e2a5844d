import { style, styleVariants } from '@vanilla-extract/css'
import { borderWidths, colors, durations, fontSizes, radii, spacings } from '~/kit/styles/tokens'

export const group = style({ display: 'flex', gap: spacings.s8, minWidth: 0 })
export const groupDirection = styleVariants({
  vertical: { flexDirection: 'column', alignItems: 'baseline' },
  horizontal: { flexDirection: 'row', flexWrap: 'wrap' },
})

export const choice = style({
  display: 'flex',
  gap: spacings.s8,
  minWidth: 0,
  minHeight: 44,
  borderRadius: radii.md,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, inset 0 -2px 0 ${colors.neutral300}`,
  color: colors.neutral800,
  textAlign: 'start',
  transition: `background-color ${durations.fast}`,
  selectors: {
    '&:hover': { background: colors.neutral100 },
    '&[aria-checked=true]': {
      background: colors.brandPale,
      boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
      color: colors.brand1,
    },
    '&:disabled': { background: colors.neutral200, color: colors.neutral600, cursor: 'not-allowed' },
  },
})
export const choiceDirection = styleVariants({
  vertical: { alignItems: 'center', width: '100%' },
  horizontal: { alignItems: 'center', justifyContent: 'center' },
})
export const size = styleVariants({
  small: { padding: `${spacings.s8} ${spacings.s12}`, fontSize: fontSizes.bodySm },
  default: { padding: `${spacings.s12} ${spacings.s16}` },
})
