import type { Node } from 'prosemirror-model'
import { type RichTextContent, readRichText, writeLines } from '~/platform/texts/rich-text'
import { convertHtmlToContent } from './pasting/convert-html'
import { readStoredText } from './stored-text'

/** The document of a stored text, which may also be its JSON, the HTML of older posts, or plain words. */
export function loadContent(content: string | RichTextContent | undefined): Node {
  if (typeof content !== 'string') return readStoredText(content ?? {})
  return readStoredText(
    readRichText(content) ?? (hasTags(content) ? convertHtmlToContent(content) : writeLines(content)),
  )
}

/** "a <b and c> d" has none. */
const hasTags = (text: string) =>
  /<\/?[a-z][a-z\d]*(\s+[\w:-]+=("[^"]*"|'[^']*'))*\s*\/?>|&(amp|lt|gt|quot|nbsp|#\d+);/i.test(text)
