import { globalStyle, style, styleVariants } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'
import { code, paragraph, quote } from '../viewer.css'

/** Holds the editor, which makes its own elements. What it shows looks as it will for readers: see `viewer.css.ts`. */
export const place = style({ position: 'relative', minWidth: 0 })
globalStyle(`${place} > .ProseMirror`, {
  position: 'relative',
  outline: 'none',
  whiteSpace: 'break-spaces',
  overflowWrap: 'anywhere',
  textAlign: 'start',
  // ProseMirror reads what people type letter by letter.
  fontVariantLigatures: 'none',
})
export const sizes = styleVariants({
  small: typographyCss('bodyMd'),
  large: typographyCss('bodyLg'),
})
globalStyle(`${sizes.large} > .ProseMirror`, { minHeight: '6em' })
globalStyle(`${place}[data-placeholder]::before`, {
  content: 'attr(data-placeholder)',
  position: 'absolute',
  insetInline: 0,
  // It begins where the text will.
  paddingInline: 'inherit',
  color: colors.neutral600,
  pointerEvents: 'none',
})

/* Blocks stand beside each other; those of one list, quotation or program look like one. */

const deepest = 9
const indent = 1.5
const counterOf = (depth: number) => `item${depth}`
const countersFrom = (depth: number) =>
  Array.from({ length: deepest + 1 - depth }, (_, index) => counterOf(depth + index)).join(' ') || 'none'

const item = style([paragraph, { position: 'relative' }])
const bulleted = style([item, { listStyle: 'disc' }])
const numbered = style([item, { listStyle: 'decimal' }])
const besideNext = `calc(-1 * var(--paragraph-gap, ${spacings.s16}))`
const quoted = style([quote, { selectors: { '& + &': { marginBlockStart: besideNext } } }])
const program = style([
  code,
  {
    selectors: {
      '&:has(+ &)': { paddingBlockEnd: 0, borderEndStartRadius: 0, borderEndEndRadius: 0 },
      '& + &': {
        marginBlockStart: besideNext,
        paddingBlockStart: 0,
        borderStartStartRadius: 0,
        borderStartEndRadius: 0,
      },
    },
  },
])

export const lines = {
  'unordered-list-item': bulleted,
  'ordered-list-item': numbered,
  blockquote: quoted,
  // As some servers write it.
  'block-quote': quoted,
  'code-block': program,
}

const text = `${place} > .ProseMirror`
globalStyle(`${text} > *`, { counterReset: countersFrom(0) })
globalStyle(`${text} > ${item}::before`, {
  position: 'absolute',
  insetInlineStart: 0,
  textAlign: 'end',
  whiteSpace: 'nowrap',
})
globalStyle(`${text} > ${item}:has(+ ${item})`, { marginBlockEnd: spacings.s4 })
for (let depth = 0; depth <= deepest; depth++) {
  const at = `[data-depth="${depth}"]`
  const before = indent * (depth + 1)
  globalStyle(`${text} > ${item}${at}`, { paddingInlineStart: `${before}em` })
  globalStyle(`${text} > ${item}${at}::before`, { width: `${before - 0.5}em` })
  globalStyle(`${text} > ${bulleted}${at}`, { counterReset: countersFrom(depth) })
  globalStyle(`${text} > ${bulleted}${at}::before`, { content: depth > 0 ? '"◦"' : '"•"' })
  globalStyle(`${text} > ${numbered}${at}`, {
    counterReset: countersFrom(depth + 1),
    counterIncrement: counterOf(depth),
  })
  globalStyle(`${text} > ${numbered}${at}::before`, { content: `counter(${counterOf(depth)}) "."` })
}

/** What stands between the paragraphs. */
export const storedObject = style({
  display: 'flow-root',
  marginBlock: spacings.s24,
  // Chromium loses track of a selected one between two others, as soon as a key is pressed, if it holds words to select.
  userSelect: 'none',
  selectors: { '&:first-child': { marginBlockStart: 0 }, '&:last-child': { marginBlockEnd: 0 } },
})
globalStyle(`${place} .ProseMirror-selectednode`, {
  outline: `${borderWidths.fatter} solid ${colors.brand1}`,
  outlineOffset: spacings.s4,
  borderRadius: radii.md,
})

/** Words in a selected object aren't what is selected. */
globalStyle('.ProseMirror-hideselection *::selection', { background: 'transparent' })

/** In a long text, a letter then costs a tenth less. Letters may still reach over the edge of their line. */
globalStyle(`${text} > :not(${storedObject})`, { contain: 'layout paint', overflowClipMargin: '0.5em' })

/** Where what is dragged will stand. */
export const dropMark = style({ borderRadius: radii.full, background: colors.brand1 })

/** The caret where there is no line yet: below a picture that ends the text, or between two. */
globalStyle('.ProseMirror-gapcursor', { display: 'none', position: 'absolute', pointerEvents: 'none' })
globalStyle('.ProseMirror-gapcursor::after', {
  content: '""',
  position: 'absolute',
  insetBlockStart: -2,
  width: '1.25rem',
  borderBlockStart: `${borderWidths.fatter} solid ${colors.brand1}`,
})
globalStyle('.ProseMirror-focused .ProseMirror-gapcursor', { display: 'block' })

/** Words that are about to change. */
export const trackedWords = style({ borderRadius: radii.sm, background: colors.brandPale })
