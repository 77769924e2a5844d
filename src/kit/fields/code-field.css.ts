import { globalStyle, style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

/** Code runs from left to right in every language. */
export const code = style({ display: 'block', padding: 0, overflow: 'hidden', direction: 'ltr' })
globalStyle(`${code} .cm-editor`, { height: 240, outline: 'none' })
globalStyle(`${code} .cm-scroller`, {
  fontFamily: 'ui-monospace, Menlo, Consolas, monospace',
  fontSize: '0.8125rem',
  lineHeight: 1.5,
})
globalStyle(`${code} .cm-content`, { padding: `${spacings.s12} ${spacings.s8}`, caretColor: colors.neutral900 })
globalStyle(`${code} .cm-placeholder`, { color: colors.neutral600 })
