import { style } from '@vanilla-extract/css'
import { snugCard, tinted } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, durations, radii, shadows, spacings } from '~/kit/styles/tokens'

export const tile = style([
  snugCard,
  tinted,
  {
    position: 'relative',
    display: 'grid',
    gridTemplateColumns: 'minmax(0, 1fr)',
    gridTemplateRows: 'auto 1fr',
    height: '100%',
    transition: `box-shadow ${durations.fast}`,
    selectors: {
      '&:has(a:hover)': { boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.md}` },
    },
  },
])

export const picture = style({ height: 128 })

export const words = style({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'start',
  gap: spacings.s4,
  padding: spacings.s12,
})

export const row = style({
  display: 'block',
  borderRadius: radii.md,
  selectors: { '&:hover': { background: colors.neutral100 } },
})
