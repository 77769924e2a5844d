import { style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

export const form = style({ display: 'grid', gap: spacings.s24, minWidth: 0 })
export const lock = style({
  marginInlineStart: spacings.s4,
  selectors: { '&[aria-pressed=true]': { background: colors.brandPale, color: colors.brand1 } },
})
export const aside = style({
  display: 'inline-flex',
  alignItems: 'center',
  // An empty text, so that a lock by itself stands in line with the label too.
  '::before': { content: '"\\200b"' },
})
export const input = style({ minWidth: 0 })
export const other = style({ display: 'grid', gap: spacings.s8 })
/** Editors of a field's settings. */
export const settings = style({ display: 'grid', gap: spacings.s16 })
