import type { TypeEditorProps } from '~/parts/library/editing/editor-tabs'
import { EditorColumns } from '~/parts/library/editing/editor-columns'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { HtmlField } from '~/kit/rich-text/html-field'
import { LoadFailure } from '~/parts/screens/load-failure'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { t } from '~/platform/texts/texts'
import { readLines } from './captions'
import { ClmRichtextEditorPreview } from './richtext-preview'
import { isNew, useTypeFields } from './type-fields'

const longestProposal = 50

/** A text with markup that displays show as a page. */
export default function TextForm(editor: TypeEditorProps) {
  const { content } = editor
  const { result, hasFailed, reload } = useLoaded(() => readText(content))
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  if (result === undefined) return <Skeleton height={320} borderRadius={12} />
  return <Writing {...editor} stored={result} />
}

function Writing({ stored, ...editor }: TypeEditorProps & { stored: string }) {
  const [{ text }, type] = useTypeFields({
    ...editor,
    stored: { text: stored },
    judge: ({ text: written }) => ({
      isValid: written !== '',
      defaultName: readLines(written)[0]?.slice(0, longestProposal) ?? null,
    }),
  })
  return (
    <EditorColumns preview={<ClmRichtextEditorPreview text={text} />}>
      <HtmlField
        label={t('LIBRARY.LABELS.TEXT', 'Text')}
        value={{ html: text, text: '' }}
        onChange={({ html }) => type({ text: html })}
      />
    </EditorColumns>
  )
}

/** Older texts lie only in their file. */
async function readText(content: TypeEditorProps['content']): Promise<string> {
  if (isNew(content)) return ''
  if (content.text !== undefined) return content.text
  const answer = await fetchInTime(content.contentUrl ?? '')
  if (!answer.ok) throw new Error('This text can’t be had.')
  return answer.text()
}
