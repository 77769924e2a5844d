import { globalStyle, style } from '@vanilla-extract/css'
import { box } from '~/kit/fields/field.css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const framed = style([box, { display: 'block', padding: 0 }])
export const plain = style({ minWidth: 0 })

export const tools = style({
  display: 'flex',
  flexWrap: 'wrap',
  gap: spacings.s2,
  padding: spacings.s4,
  selectors: { [`${framed} > &`]: { borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}` } },
})
export const tool = style({
  display: 'grid',
  placeItems: 'center',
  width: 44,
  height: 44,
  borderRadius: radii.full,
  color: colors.neutral700,
  cursor: 'pointer',
  selectors: {
    '&:hover': { background: colors.neutral200 },
    '&[aria-pressed=true]': { background: colors.brandPale, color: colors.brand1 },
  },
})

/** Holds the editor, which makes its own elements. */
export const text = style({ position: 'relative', minWidth: 0, padding: `${spacings.s12} ${spacings.s14}` })
export const plainText = style({ padding: `${spacings.s8} 0`, ...typographyCss('bodyLg') })

globalStyle(`${text} > [contenteditable]`, {
  minHeight: '4.5em',
  outline: 'none',
  whiteSpace: 'pre-wrap',
  overflowWrap: 'anywhere',
  textAlign: 'start',
})
globalStyle(`${text}[data-placeholder]::before`, {
  content: 'attr(data-placeholder)',
  position: 'absolute',
  color: colors.neutral600,
  pointerEvents: 'none',
})
globalStyle(`${text} :is(h1, h2, h3, h4, h5, h6)`, { ...typographyCss('heading5'), marginBlockEnd: spacings.s4 })
globalStyle(`${text} p:not(:last-child)`, { marginBlockEnd: spacings.s8 })
globalStyle(`${text} :is(ul, ol)`, { listStyle: 'revert', paddingInlineStart: '1.5em', marginBlockEnd: spacings.s8 })
globalStyle(`${text} a`, { color: colors.brand1, textDecoration: 'underline', textUnderlineOffset: '3px' })
globalStyle(`${text} .kept`, {
  marginBlockEnd: spacings.s8,
  padding: spacings.s8,
  borderRadius: radii.md,
  background: colors.neutral100,
  // What says "position: fixed" stays in its place too.
  contain: 'content',
  overflow: 'auto',
  maxHeight: '20rem',
})
globalStyle(`${text} .ProseMirror-selectednode`, { outline: `${borderWidths.fatter} solid ${colors.brand1}` })
globalStyle(`${text} img`, { maxWidth: '100%', height: 'auto' })
