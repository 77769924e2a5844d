import { globalStyle, style, styleVariants } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, mediaQueries, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

export const header = style({
  flex: 'none',
  display: 'flex',
  alignItems: 'start',
  gap: spacings.s12,
  padding: `var(--above) var(--edge) ${spacings.s8}`,
})

export const centered = style({ textAlign: 'center' })

export const heading = style({ flex: 1, minWidth: 0 })
export const title = style({ ...typographyCss('heading3') })
export const subtitle = style({ ...typographyCss('bodySm'), color: colors.neutral600 })

/** Its cross stands on the edge of the text, level with the title's first line. */
export const closeButton = style({ marginBlock: -7, marginInlineEnd: -10 })

/** A pixel from the edge: on the edge itself, half a pixel of a line shows through what covers it. */
const line = (color: string, edge: 'top' | 'bottom', height: string, attachment: 'local' | 'scroll') =>
  `linear-gradient(${color}, ${color}) left 0 ${edge} 1px / 100% ${height} no-repeat ${attachment}`

/** A line shows at the edge behind which there is more; at the end of the text, white covers it. */
export const body = style({
  background: [
    line(colors.neutral0, 'top', spacings.s8, 'local'),
    line(colors.neutral0, 'bottom', spacings.s8, 'local'),
    line(colors.neutral300, 'top', borderWidths.default, 'scroll'),
    line(colors.neutral300, 'bottom', borderWidths.default, 'scroll'),
  ].join(', '),
  flex: '1 1 auto',
  minHeight: 0,
  // Holds the hidden boxes of switches and choices: focusing one would otherwise scroll the whole dialog.
  position: 'relative',
  // Of a grid: where it is full, rows that scroll sideways would be squeezed.
  gridAutoRows: 'max-content',
  // Rows that scroll sideways reach the edges; Safari would let the dialog slip sideways with them.
  overflow: 'hidden auto',
  overscrollBehavior: 'contain',
  // What gets the focus comes into view with the edge of its field.
  scrollPaddingBlock: spacings.s24,
  padding: `${spacings.s8} var(--edge) ${spacings.s16}`,
  selectors: { '&:last-child': { paddingBottom: 'var(--edge)' } },
})
export const tallBody = style({ height: '60dvh' })

/** On a phone the buttons share the width, and wrap when their labels need more. */
export const footer = style({
  flex: 'none',
  display: 'flex',
  flexWrap: 'wrap',
  gap: spacings.s8,
  padding: `${spacings.s16} var(--edge) var(--edge)`,
})

export const alignment = styleVariants({
  end: { justifyContent: 'end' },
  'space-between': { justifyContent: 'space-between' },
})

export const growingButtons = style({})
// A text that says what is wrong wraps on lines of its own.
const notTexts = ':where(:not(p))'
globalStyle(`${growingButtons} > ${notTexts}`, { flex: '1 1 0', minWidth: 'max-content' })
globalStyle(`${footer} > ${notTexts}`, {
  '@media': { [`not all and ${desk}`]: { flex: '1 1 0', minWidth: 'max-content' } },
})
