import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const steps = style({ display: 'flex', alignItems: 'center', gap: spacings.s12, minWidth: 0 })

/** A line leads to the next one. */
export const step = style({
  ...typographyCss('bodySm'),
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minWidth: 0,
  color: colors.neutral700,
  selectors: {
    '&:not(:last-child)': { flex: 'auto' },
    '&:not(:last-child)::after': {
      content: '',
      flex: 1,
      minWidth: spacings.s12,
      height: borderWidths.fat,
      borderRadius: radii.full,
      background: colors.neutral300,
    },
    '&[aria-current]': { color: colors.neutral900, fontWeight: fontWeights.bold },
  },
})

export const mark = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: '1.75rem',
  height: '1.75rem',
  borderRadius: radii.full,
  background: colors.neutral200,
  color: colors.neutral700,
})
export const reachedMark = style({ background: colors.brand1, color: colors.neutral0 })
export const name = style([cutOff])

export const phone = style({ display: 'grid', gap: spacings.s8 })
export const position = style(typographyCss('bodySm', { fontWeight: fontWeights.bold }))
export const track = style({ display: 'flex', gap: spacings.s4 })
export const coming = style({ flex: 1, height: 4, borderRadius: radii.full, background: colors.neutral300 })
export const reached = style([coming, { background: colors.brand1 }])
