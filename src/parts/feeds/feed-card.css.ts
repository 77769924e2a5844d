import { style } from '@vanilla-extract/css'
import { snugCard, tinted } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, durations, fontSizes, radii, shadows, spacings } from '~/kit/styles/tokens'

export const tile = style([
  snugCard,
  tinted,
  {
    position: 'relative',
    display: 'grid',
    gridTemplateColumns: 'minmax(0, 1fr)',
    alignContent: 'start',
    height: '100%',
    transition: `box-shadow ${durations.fast}`,
    selectors: {
      '&:has(a:hover)': { boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.md}` },
    },
  },
])

export const picture = style({ height: 128 })

export const words = style({
  display: 'grid',
  justifyItems: 'start',
  gap: spacings.s4,
  padding: spacings.s12,
})

export const facts = style({ minHeight: '1.5em', color: colors.neutral600, fontSize: fontSizes.bodySm })

export const row = style({
  display: 'block',
  borderRadius: radii.md,
  selectors: { '&:hover': { background: colors.neutral100 } },
})
