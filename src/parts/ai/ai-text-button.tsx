import { useState } from 'react'
import type { SubmitOption } from './ai-result'
import { AiTextGenerationPanel } from './ai-text-generation-panel'
import { HelpButton } from './help-button'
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
  const [state, setState] = useState<'new' | 'open' | 'closed'>('new')
  const [prompts] = useState(() => createWritingPrompts(languageKey))
  const close = () => setState('closed')
  if (state !== 'open') return <HelpButton isBack={state === 'closed'} onClick={() => setState('open')} />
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
