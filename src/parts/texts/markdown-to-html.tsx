import { useLoadedOnce } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { loadOnce } from '~/platform/load-once'
import { AuthoredText } from './authored-text'

interface Props {
  markdown: string
  /** For a few words inside a line: nothing becomes a paragraph, a list or a heading. */
  noParagraph?: boolean
}

/** A text in the short markup of chats: **bold**, lists, [links](https://…). Nothing in it runs. */
export function MarkdownToHtml({ markdown, noParagraph = false }: Props) {
  const { result: converter, hasFailed, reload } = useLoadedOnce(markdownConverter)
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  return converter && <AuthoredText html={converter(markdown, noParagraph)} />
}

const markdownConverter = loadOnce(async () => {
  const { Marked } = await import('marked')
  // A new line is one, as in chats.
  const marked = new Marked({ breaks: true, gfm: true, async: false })
  return (markdown: string, isInline: boolean): string =>
    String(isInline ? marked.parseInline(markdown) : marked.parse(markdown))
})
