import { style } from '@vanilla-extract/css'
import { wideStack } from '~/kit/styles/arranging.css'
import { card } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const search = style([wideStack, { padding: 'var(--edge)' }])

export const places = style([card, { padding: spacings.s4 }])
export const place = style({
  display: 'block',
  width: '100%',
  borderRadius: radii.lg,
  cursor: 'pointer',
  selectors: { '&:hover': { boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.neutral300}` } },
})
