import { loadOnce } from '~/platform/load-once'

/** Writes the short markup of chats and read-me files as HTML, which isn't cleaned yet. */
export const markdownConverter = loadOnce(async () => {
  const { Marked } = await import('marked')
  // A new line is one, as in chats.
  const marked = new Marked({ breaks: true, gfm: true, async: false })
  return (markdown: string, isInline = false): string =>
    String(isInline ? marked.parseInline(markdown) : marked.parse(markdown))
})
