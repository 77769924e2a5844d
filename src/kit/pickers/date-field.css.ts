import { style } from '@vanilla-extract/css'
import { colors, mediaQueries, spacings } from '~/kit/styles/tokens'

export const frame = style({ flex: 1, minWidth: 0 })
/**
 * What people type, reaching over the whole field so that a press anywhere leads into it. While nobody types, the day is
 * written out over it. Its parts stand in a line of text, not in a flex box: where people read from the right, a time
 * still reads from the left.
 */
export const input = style([
  frame,
  {
    padding: `${spacings.s12} ${spacings.s14}`,
    margin: `calc(-1 * ${spacings.s12}) calc(-1 * ${spacings.s14})`,
    whiteSpace: 'nowrap',
    fontVariantNumeric: 'tabular-nums',
  },
])
export const segment = style({
  borderRadius: spacings.s4,
  outline: 'none',
  caretColor: 'transparent',
  selectors: {
    '&:not([data-type=literal])': { paddingInline: '1px', marginInline: '-1px' },
    '&[data-placeholder]': { color: colors.neutral600 },
    '&[data-focused]': { background: colors.brand1, color: colors.neutral0 },
  },
})
/** Where there is no room for the year, it goes as a whole. */
export const longDate = style({
  height: '1lh',
  overflow: 'hidden',
  position: 'absolute',
  insetInline: `${spacings.s14} 44px`,
  pointerEvents: 'none',
  selectors: { [`${input}:focus-within ~ &`]: { display: 'none' } },
})
export const year = style({ display: 'inline-block', whiteSpace: 'pre' })
/** The cross that empties the field stands there too. */
export const besideCross = style({ insetInlineEnd: '80px' })
export const writtenOut = style({ selectors: { '&:not(:focus-within)': { opacity: 0 } } })

/** On a phone the whole field opens the calendar: nobody wants to type a date there. */
export const opener = style({
  '@media': {
    [`not all and ${mediaQueries.tabletPortrait}`]: {
      position: 'static',
      selectors: { '&::after': { inset: 0 } },
    },
  },
})
export const calendar = style({ padding: spacings.s8 })
