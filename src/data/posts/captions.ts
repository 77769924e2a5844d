const usualLength = 60

/** A short text in place of a missing title, made of an article's paragraphs and list items. */
export function autogenerateAltText(article: unknown, maxLength = usualLength): string {
  if (typeof article !== 'string' || !article) return ''
  const longest = maxLength > 0 ? maxLength : usualLength
  // Nothing in such a document runs or is loaded.
  const { body } = new DOMParser().parseFromString(article, 'text/html')
  let caption = ''
  for (const element of body.querySelectorAll('p, li')) {
    if (caption.length > longest) break
    // What stands inside another one has been read with it.
    const text = element.parentElement?.closest('p, li') ? '' : extractText(element).trim()
    const isFirstParagraph = !caption && element.localName === 'p'
    if (text) caption += isFirstParagraph ? text : getElementSpacer(element) + text
  }
  caption ||= body.textContent.trim()
  return caption.length > longest ? `${caption.slice(0, Math.max(0, longest - 3))}...` : caption
}

/** How a text begins, without its markup, for a card. */
export function htmlToExcerpt(html: string, maxLength = 500): string {
  const text = plainTextOfHtml(html)
  // Not through the middle of an emoji.
  return text.length < maxLength ? text : `${text.slice(0, maxLength).replace(/[\uD800-\uDBFF]$/, '')}...`
}

/** The words of a text in one line. */
export function plainTextOfHtml(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  body.querySelectorAll('script, style').forEach((element) => element.remove())
  body.querySelectorAll(blocks).forEach((block) => {
    block.before(' ')
    block.after(' ')
  })
  return body.textContent.replaceAll(/\s+/g, ' ').trim()
}

const blocks = 'p, div, br, li, h1, h2, h3, h4, h5, h6, blockquote, pre, td, th, figcaption'

/** The text of an element, with something between its paragraphs and list items. */
export function extractText(element: Element, hasTextBefore = false): string {
  let text = ''
  for (const child of element.childNodes) {
    if (child instanceof Text) text += child.data
    if (!(child instanceof Element)) continue
    const isFollowing = hasTextBefore || text.trim() !== ''
    const spacer = getElementSpacer(child)
    text += spacer ? (isFollowing ? spacer : '') + extractText(child) : extractText(child, isFollowing)
  }
  return text
}

/** What separates a paragraph or a list item from the text before it. Empty for all other elements. */
export function getElementSpacer(element: Element): string {
  if (element.localName === 'p') return ' | '
  if (element.localName !== 'li') return ''
  const list = element.parentElement
  return list?.localName === 'ol' ? ` ${[...list.children].indexOf(element) + 1}. ` : ' • '
}
