import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const option = style({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minHeight: 48,
  paddingInline: `${spacings.s8} ${spacings.s16}`,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
  fontWeight: fontWeights.bold,
  whiteSpace: 'nowrap',
  selectors: {
    '&[aria-selected=true]': {
      color: colors.brand1,
      background: colors.brandPale,
      boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
    },
  },
})

/** Both looks of an organisation's own badge lie in one picture. */
export const ownBadge = style({ width: 32, height: 32, borderRadius: radii.full, backgroundRepeat: 'no-repeat' })
