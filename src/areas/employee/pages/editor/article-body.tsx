import type { EditorState } from 'prosemirror-state'
import type { Node } from 'prosemirror-model'
import { observer } from 'mobx-react-lite'
import { type Ref, useEffect, useEffectEvent, useRef, useState } from 'react'
import { createTextFileSender } from '~/data/uploads/text-files'
import { mergeRefs } from '~/kit/layout/refs'
import type { EditorHandle } from '~/kit/rich-text/editor/editor'
import { FullEditor } from '~/kit/rich-text/editor/full-editor'
import { exchangeText } from '~/kit/rich-text/editor/exchange-text'
import { contentOf } from '~/kit/rich-text/editor/stored-text'
import { createAskAIPlugin } from '~/parts/ai/ask-ai-plugin'
import { MentionSuggestions } from '~/parts/mentions/text-suggestions'
import { useViewerParts } from '~/parts/mentions/viewer-parts'
import { guardChanges } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { AskAIPromptButtons } from './ask-ai-prompt-buttons'
import { useEditing } from './editing'
import { listLibraryInsertions } from './library-insert'

interface Props {
  /** On a desk above the text, on a phone below it. */
  toolbarPlace: HTMLElement | null
  ref: Ref<EditorHandle>
}

export const ArticleBody = observer(function ArticleBody({ toolbarPlace, ref }: Props) {
  const { draft } = useEditing()
  const { revision, isLocked } = draft
  const editor = useRef<EditorHandle>(null)
  const [sendFile] = useState(createTextFileSender)
  const [{ AskAIToolbarButton, AskAIContainer, askAI }] = useState(createAskAIPlugin)
  const uploads = useRef(0)
  useEffect(() => guardChanges(() => uploads.current > 0 || draft.state === 'unsafe'), [draft])

  /** As it came. Whatever is different has been written here. */
  const known = useRef<Node>(undefined)
  const take = (state: EditorState) => {
    if (known.current === undefined || state.doc === known.current) return
    known.current = state.doc
    draft.write({ content: () => contentOf(state) })
  }

  const shown = useRef(revision)
  const show = useEffectEvent(() => {
    const handle = editor.current
    if (!handle) return
    if (shown.current !== revision) {
      shown.current = revision
      // Nobody has written that here.
      known.current = undefined
      handle.setEditorState(exchangeText(handle.getEditorState(), draft.text.content))
    }
    known.current = handle.getEditorState().doc
  })
  useEffect(() => show(), [revision])

  return (
    <FullEditor
      ref={mergeRefs(editor, ref)}
      content={draft.text.content}
      onChange={take}
      disabled={isLocked}
      placeholder={t('EMPLOYEEAPP.PAGES.LABELS.WRITE_HERE', 'What would you like to say?')}
      ariaLabel={t('EMPLOYEEAPP.PAGES.LABELS.TEXT', 'Text')}
      viewer={useViewerParts()}
      sendFile={sendFile}
      onUploadingFile={(count) => void (uploads.current = count)}
      suggestions={<MentionSuggestions />}
      listInsertions={listLibraryInsertions}
      AskAIButton={AskAIToolbarButton}
      toolbarPlace={toolbarPlace}
    >
      <AskAIPromptButtons onAskAI={askAI} />
      <AskAIContainer />
    </FullEditor>
  )
})
