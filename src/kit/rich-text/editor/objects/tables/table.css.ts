/*
 * Styles a table that is being edited: the cell in use gets an outline, and the row or column
 * whose control is hovered, focused or expanded gets a box. That box is put together from one
 * ::after per marked cell.
 */
import { globalStyle, style } from '@vanilla-extract/css'
import { borderWidths, colors } from '~/kit/styles/tokens'

export const table = style({})
globalStyle(`${table} td[tabindex]`, { cursor: 'text' })
globalStyle(`${table} td:focus-within`, {
  outline: `${borderWidths.fatter} solid ${colors.brand1}`,
  outlineOffset: `calc(-1 * ${borderWidths.fatter})`,
})

/* The row or column that a menu is about, as one box. */

const line = `${borderWidths.fatter} solid ${colors.brand1}`
const inMenu = (axis: string) =>
  `${table}:has([data-axis=${axis}]:is(:hover, :focus-visible, [aria-expanded=true])) [data-in-${axis}]`
// The ::after of a cell is placed against the cell itself.
globalStyle(`${table} td`, { position: 'relative' })
for (const axis of ['row', 'column']) {
  globalStyle(`${inMenu(axis)}::after`, {
    content: '""',
    position: 'absolute',
    inset: 0,
    pointerEvents: 'none',
    ...(axis === 'row' ? { borderBlock: line } : { borderInline: line }),
  })
}
// Each cell draws only the two long sides; the outermost cells close the ends.
globalStyle(`${inMenu('row')}:first-child::after`, { borderInlineStart: line })
globalStyle(`${inMenu('row')}:last-child::after`, { borderInlineEnd: line })
globalStyle(`${inMenu('column')}:is(tr:first-child > *)::after`, { borderBlockStart: line })
globalStyle(`${inMenu('column')}:is(tr:last-child > *)::after`, { borderBlockEnd: line })
