import type { RichTextContent } from '~/platform/texts/rich-text'
import type { WrittenPost } from './written-post'

/** How a post begins, for cards and notices: its paragraphs, as many as fit in. */
export function autogenerateCaption(written: WrittenPost['article'] | RichTextContent, postType: string): string {
  const limit = postType === 'Text' ? 500 : 240
  const [first = '', ...others] = 'html' in written ? paragraphsOf(written.html) : linesOf(written)
  let caption = first
  for (const paragraph of others) {
    if (caption.length + lineBreak.length + paragraph.length <= limit) caption += lineBreak + paragraph
  }
  if (caption.trim() === '') return 'html' in written ? cutOff(written.text, limit) : ''
  return caption.length > limit ? `${cutOff(caption, limit)}...` : caption
}

const lineBreak = '\r\n'

function paragraphsOf(html: string): string[] {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  return Array.from(body.querySelectorAll('p'), (paragraph) => paragraph.textContent)
}

const linesOf = ({ blocks = [] }: RichTextContent): string[] =>
  blocks.flatMap(({ text, type }) => (type !== 'atomic' && text.trim() ? text : []))

/** Not through the middle of an emoji. */
const cutOff = (text: string, limit: number) => text.slice(0, limit).replace(/[\uD800-\uDBFF]$/, '')
