import { style } from '@vanilla-extract/css'
import * as entryStyles from '~/kit/fields/list-entry.css'
import { cutOff } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const names = style({ flexWrap: 'nowrap', minWidth: 0, maxWidth: '100%' })
export const item = style({ minWidth: 0 })

export const name = style({ position: 'relative', display: 'flex', maxWidth: '100%' })
export const words = style([cutOff, { flex: 1, textAlign: 'start' }])

export const pressable = style({
  color: colors.neutral900,
  fontWeight: fontWeights.bold,
  cursor: 'pointer',
  selectors: {
    // 44 px high to tap, without taking more room.
    [`${name}&::after`]: { content: '', position: 'absolute', insetInline: 0, insetBlock: -11 },
    '&[data-hovered]': { textDecoration: 'underline', textUnderlineOffset: '3px' },
  },
})

export const more = style({
  position: 'relative',
  minWidth: 32,
  height: 24,
  paddingInline: spacings.s8,
  borderRadius: radii.full,
  background: colors.neutral200,
  color: colors.neutral800,
  fontSize: fontSizes.caption,
  fontWeight: fontWeights.bold,
  cursor: 'pointer',
  selectors: {
    '&::after': { content: '', position: 'absolute', inset: '-10px -6px' },
    '&[data-hovered], &[aria-expanded=true]': { background: colors.neutral300 },
  },
})

export const entry = style([
  entryStyles.entry,
  { width: '100%', selectors: { '&[data-hovered]': { background: colors.neutral200 } } },
])
