import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const top = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  marginBlockStart: spacings.s16,
  minHeight: 44,
  paddingInlineStart: spacings.s12,
})
