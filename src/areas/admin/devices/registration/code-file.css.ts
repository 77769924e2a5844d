/*
 * Styles the list of codes from a spreadsheet: a box of limited height that scrolls by itself,
 * rows parted by thin lines, and colours that tell how a code fared.
 */
import { style } from '@vanilla-extract/css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const codes = style({ maxHeight: '22rem', overflowY: 'auto', overscrollBehavior: 'contain' })

export const row = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: '2.75rem',
  selectors: { '& + &': { borderTop: `${borderWidths.default} solid ${colors.neutral200}` } },
})

export const code = style({ direction: 'ltr', minWidth: '5rem', fontVariantNumeric: 'tabular-nums' })
/**
 * Without `minWidth: 0` this flex item couldn't get narrower than its content; a long word now
 * breaks instead of widening the row.
 */
export const reason = style({ color: colors.neutral700, minWidth: 0, overflowWrap: 'anywhere' })
/** The same below each other, where there is little room. */
export const words = style({ display: 'grid', flex: 1, minWidth: 0, paddingBlock: spacings.s8 })
export const good = style({ flex: 'none', color: colors.positive })
export const bad = style({ flex: 'none', color: colors.negative })
export const waiting = style({ flex: 'none', color: colors.warning })

export const held = style({ display: 'grid', justifyItems: 'start', gap: spacings.s8, paddingBlock: spacings.s12 })
