import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const top = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  marginBlockStart: spacings.s16,
  paddingInlineStart: spacings.s8,
})
