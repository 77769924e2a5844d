import { globalStyle, style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const field = style({ display: 'grid', minWidth: 0 })

const same = { gridArea: '1 / 1', maxHeight: 'min(15rem, 40dvh)' } as const

export const measure = style({
  ...same,
  display: 'block',
  visibility: 'hidden',
  overflow: 'hidden',
  whiteSpace: 'pre-wrap',
  overflowWrap: 'anywhere',
})
export const area = style({
  ...same,
  display: 'block',
  height: '100%',
  margin: 0,
  resize: 'none',
  overflowWrap: 'anywhere',
})

/** The editor's own element has the room around the words, so that a tap there begins to write. */
export const editor = style({
  selectors: { '&&': { display: 'block', maxHeight: same.maxHeight, padding: 0, overflowY: 'auto' } },
})
globalStyle(`${editor}${editor} > .ProseMirror`, { padding: `${spacings.s12} ${spacings.s14}` })
globalStyle(`${editor}${editor}[data-placeholder]::before`, { inset: `${spacings.s12} ${spacings.s14} auto` })
