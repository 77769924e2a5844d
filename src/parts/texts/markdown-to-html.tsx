import { useLoadedOnce } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { markdownConverter } from '~/platform/texts/markdown'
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
