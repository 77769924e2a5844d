import type { WrittenPost } from './written-post'

/** How a post begins, for cards and notices: its paragraphs, as many as fit in. */
export function autogenerateCaption({ html, text }: WrittenPost['article'], postType: string): string {
  const limit = postType === 'Text' ? 500 : 240
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  const [first = '', ...others] = Array.from(body.querySelectorAll('p'), (paragraph) => paragraph.textContent)
  let caption = first
  for (const paragraph of others) {
    if (caption.length + lineBreak.length + paragraph.length <= limit) caption += lineBreak + paragraph
  }
  if (caption.trim() === '') return cutOff(text, limit)
  return caption.length > limit ? `${cutOff(caption, limit)}...` : caption
}

const lineBreak = '\r\n'

/** Not through the middle of an emoji. */
const cutOff = (text: string, limit: number) => text.slice(0, limit).replace(/[\uD800-\uDBFF]$/, '')
