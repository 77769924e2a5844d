import { useState } from 'react'
import { useEditor } from '~/kit/rich-text/editor/editor-context'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { AiTextGenerationPanel } from './ai-text-generation-panel'
import { useGenerativeAiAvailability } from './generative-ai'
import { HelpButton } from './help-button'
import { forgetWords, markWords, showCaret, writeInstead } from './helped-words'
import { createWritingPrompts, submitOptions } from './writing-prompts'

/**
 * Help with what is selected in the editor around it, or with the whole text. The words are marked, and people can write
 * on. It draws nothing for those who have no AI. To have it beside the text or below it, put it there with a portal.
 */
export function WritingHelp({ languageKey }: { languageKey?: string }) {
  const editor = useEditor()
  const { generativeAIEnabled } = useGenerativeAiAvailability()
  /** The words that it is about, while it is open; null once it has been. */
  const [words, setWords] = useState<string | null>()
  if (!generativeAIEnabled) return null
  if (typeof words !== 'string') {
    return <HelpButton isBack={words === null} onClick={() => setWords(markWords(editor))} />
  }
  return <HelpWithWords words={words} languageKey={languageKey} onClose={() => setWords(null)} />
}

interface Props {
  /** Of the editor around it, as `markWords` has answered them. */
  words: string
  /** What people begin to wish for. */
  wish?: string
  languageKey?: string
  onClose(): void
}

export function HelpWithWords({ words, wish, languageKey, onClose }: Props) {
  const editor = useEditor()
  const [prompts] = useState(() => createWritingPrompts(languageKey))
  const close = () => {
    forgetWords(editor)
    onClose()
  }
  return (
    <AiTextGenerationPanel
      {...prompts}
      context={words}
      value={wish}
      submitOptions={words ? submitOptions() : []}
      onClose={close}
      onSubmit={(text, option) => {
        const isInPlace = writeInstead(editor, { words, text, isBelow: option === 'insert' })
        if (!isInPlace) {
          notificationHelper.showInfo(
            t('EMPLOYEEAPP.AI.MESSAGES.CHANGED', 'You kept writing there, so the new text is below.'),
          )
        }
        close()
        // Once the menu has gone.
        requestAnimationFrame(() => {
          editor.getEditorRef()?.focus()
          showCaret(editor)
        })
      }}
    />
  )
}
