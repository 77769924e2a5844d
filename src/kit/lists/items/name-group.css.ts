import { style } from '@vanilla-extract/css'
import * as entryStyles from '~/kit/fields/list-entry.css'
import { cutOff } from '~/kit/styles/text.css'
import { colors, fontWeights } from '~/kit/styles/tokens'

export const names = style({ flexWrap: 'nowrap', minWidth: 0, maxWidth: '100%' })
export const item = style({ minWidth: 0 })

export const name = style({ position: 'relative', display: 'flex', maxWidth: '100%', textAlign: 'start' })
export const words = style([cutOff, { flex: 1 }])

export const pressable = style({
  color: colors.brand1,
  fontWeight: fontWeights.bold,
  cursor: 'pointer',
  selectors: {
    // 44 px high to tap, without taking more room.
    [`${name}&::after`]: { content: '', position: 'absolute', insetInline: 0, insetBlock: -11 },
    '&[data-hovered]': { textDecoration: 'underline', textUnderlineOffset: '3px' },
  },
})

export const entry = style([
  entryStyles.entry,
  { width: '100%', textAlign: 'start', selectors: { '&[data-hovered]': { background: colors.neutral200 } } },
])
