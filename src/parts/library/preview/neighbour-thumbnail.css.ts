import { style } from '@vanilla-extract/css'
import { snugCard } from '~/kit/styles/surfaces.css'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, fontSizes, fontWeights, radii, shadows, spacings } from '~/kit/styles/tokens'

const link = style([
  snugCard,
  {
    display: 'flex',
    alignItems: 'center',
    gap: spacings.s8,
    minWidth: 0,
    minHeight: 64,
    selectors: {
      '&:hover': { boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.md}` },
    },
  },
])
export const previous = link
export const next = style([link, { justifyContent: 'flex-end', textAlign: 'end' }])

export const arrow = style({ flex: 'none', color: colors.neutral600 })
export const picture = style({ flex: 'none', width: 48, height: 48, objectFit: 'cover', borderRadius: radii.md })
export const words = style({ display: 'grid', minWidth: 0 })
export const label = style({ color: colors.neutral600, fontSize: fontSizes.bodySm })
export const name = style([cutOff, { fontWeight: fontWeights.bold }])
