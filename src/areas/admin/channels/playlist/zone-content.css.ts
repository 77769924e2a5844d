import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const hint = style({ margin: 0, color: colors.neutral700 })

export const frame = style({
  position: 'relative',
  overflow: 'hidden',
  aspectRatio: 'var(--ratio)',
  width: 'min(100%, var(--width), max(240px, calc((100dvh - 480px) * var(--ratio))))',
  borderRadius: radii.md,
  background: colors.neutral900,
  color: colors.neutral0,
})

export const bar = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: spacings.s12 })
export const words = style({
  flex: '0 1 auto',
  minWidth: 160,
  marginInlineEnd: spacings.s16,
  display: 'grid',
  justifyItems: 'start',
})
export const name = style([cutOff, { maxWidth: '100%', fontWeight: fontWeights.bold }])
export const request = style({ display: 'inline-flex', alignItems: 'center', gap: spacings.s8 })
export const buttons = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })
