import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { t } from '~/platform/texts/texts'
import { AiTextGenerationPanel } from './ai-text-generation-panel'
import type { SubmitOption } from './ai-result'
import { createWritingPrompts } from './writing-prompts'

export interface AiTextButtonProps {
  /** What it works on; what is selected on the page unless given. */
  context?: string
  /** The language in which the answer is wanted. A text stays in its own unless given. */
  languageKey?: string
  submitOptions?: readonly SubmitOption[]
  onSubmit(text: string, option?: string): void
}

/** Writes and rewrites texts. The help opens in the button's place. */
export function AiTextButton({ languageKey, onSubmit, ...panel }: AiTextButtonProps) {
  const [isOpen, setIsOpen] = useState(false)
  const [prompts] = useState(() => createWritingPrompts(languageKey))
  const close = () => setIsOpen(false)
  if (!isOpen) {
    return (
      <Button category="ai" size="small" icon={Sparkles} onClick={() => setIsOpen(true)}>
        {t('LIBRARY.ACTIONS.WRITE_WITH_AI', 'Write with AI')}
      </Button>
    )
  }
  return (
    <AiTextGenerationPanel
      {...panel}
      {...prompts}
      onClose={close}
      onSubmit={(text, option) => {
        onSubmit(text, option)
        close()
      }}
    />
  )
}
