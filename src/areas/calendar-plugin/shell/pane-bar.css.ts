import { style } from '@vanilla-extract/css'
import { radii, spacings } from '~/kit/styles/tokens'

export const bar = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  minHeight: 56,
  paddingInline: `${spacings.s12} ${spacings.s8}`,
})

export const logo = style({
  display: 'flex',
  alignItems: 'center',
  minWidth: 44,
  maxWidth: '50%',
  minHeight: 44,
  marginInlineEnd: 'auto',
  borderRadius: radii.sm,
  cursor: 'pointer',
})
