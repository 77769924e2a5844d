import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { useEditor } from '~/kit/rich-text/editor/editor-context'
import { t } from '~/platform/texts/texts'
import { AiTextGenerationPanel } from './ai-text-generation-panel'
import { useGenerativeAiAvailability } from './generative-ai'
import { forgetWords, markWords, writeInstead } from './helped-words'
import { createWritingPrompts, submitOptions } from './writing-prompts'

/**
 * Help with what is selected in the editor around it, or with the whole text. The words are marked, and people can write
 * on. It draws nothing for those who have no AI. To have it beside the text or below it, put it there with a portal.
 */
export function WritingHelp({ languageKey }: { languageKey?: string }) {
  const editor = useEditor()
  const { generativeAIEnabled } = useGenerativeAiAvailability()
  const [prompts] = useState(() => createWritingPrompts(languageKey))
  /** The words that it is about, while it is open. */
  const [words, setWords] = useState<string>()
  if (!generativeAIEnabled) return null

  const close = () => {
    forgetWords(editor)
    setWords(undefined)
  }
  if (words === undefined) {
    return (
      <Button category="ai" size="small" icon={Sparkles} onClick={() => setWords(markWords(editor))}>
        {t('LIBRARY.ACTIONS.WRITE_WITH_AI', 'Write with AI')}
      </Button>
    )
  }
  return (
    <AiTextGenerationPanel
      {...prompts}
      context={words}
      submitOptions={words ? submitOptions() : []}
      onClose={close}
      onSubmit={(text, option) => {
        writeInstead(editor, text, option === 'insert')
        close()
        editor.getEditorRef()?.focus()
      }}
    />
  )
}
