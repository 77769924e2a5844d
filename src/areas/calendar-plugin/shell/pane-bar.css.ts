import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const bar = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  minHeight: 56,
  paddingInline: spacings.s8,
})

export const end = style({ display: 'flex', alignItems: 'center', gap: spacings.s4, marginInlineStart: 'auto' })
