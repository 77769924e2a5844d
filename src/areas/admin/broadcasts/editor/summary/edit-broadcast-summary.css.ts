import { style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'
import { flatCard } from '~/kit/styles/surfaces.css'

export const cards = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 260px), 1fr))',
  gap: spacings.s12,
})
export const card = style([
  flatCard,
  { display: 'grid', gridTemplateColumns: 'auto minmax(0, 1fr)', alignItems: 'start', gap: spacings.s16 },
])
export const line = style({ display: 'flex', gap: spacings.s8, color: colors.neutral700 })
