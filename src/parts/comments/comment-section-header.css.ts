import { style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

export const header = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  minHeight: 44,
})
export const counter = style({ color: colors.neutral600 })
