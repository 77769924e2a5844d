import { createTextInsights } from '~/data/ai/text-insights'
import { TextOption } from '~/platform/enums/insight-enums'
import { t } from '~/platform/texts/texts'
import type { SubmitOption } from './ai-result'
import type { TextHandler } from './text-generation'

/** A wish that is ready to be tapped, for itself or with one of several ends: "Tone: Friendly". */
export interface ReadyPrompt {
  label: string
  handler: TextHandler
  options?: readonly PromptEnd[]
  /** Of no use for what the AI itself has written. */
  requiresUserSelection?: boolean
}

interface PromptEnd {
  label: string
  /** What the handler is told. */
  value: string
  requiresUserSelection?: boolean
}

/** What people can have done to their texts. A text stays in its language unless one is given. */
export function createWritingPrompts(languageKey?: string) {
  const { getUserPromptInsight, changeTone, textOptions } = createTextInsights({ languageKey })
  const doing =
    (option: string): TextHandler =>
    (text) =>
      textOptions(text, option)
  const customHandlers: ReadyPrompt[] = [
    { label: t('EMPLOYEEAPP.AI.ACTIONS.SHORTER', 'Shorter'), handler: doing(TextOption.shorten) },
    { label: t('EMPLOYEEAPP.AI.ACTIONS.LONGER', 'Longer'), handler: doing(TextOption.lengthen) },
    { label: t('EMPLOYEEAPP.AI.ACTIONS.SIMPLER', 'Simpler'), handler: doing(TextOption.simplify) },
    {
      label: t('EMPLOYEEAPP.AI.ACTIONS.CORRECT', 'Correct'),
      handler: doing(TextOption.spellCheck),
      requiresUserSelection: true,
    },
    {
      label: t('EMPLOYEEAPP.AI.ACTIONS.EXPLAIN', 'Explain'),
      handler: doing(TextOption.explain),
      requiresUserSelection: true,
    },
    {
      label: t('EMPLOYEEAPP.AI.LABELS.TONE', 'Tone'),
      handler: changeTone,
      options: [
        { value: 'Friendly', label: t('EMPLOYEEAPP.AI.TONES.FRIENDLY', 'Friendly') },
        { value: 'Professional', label: t('EMPLOYEEAPP.AI.TONES.PROFESSIONAL', 'Professional') },
        { value: 'Confident', label: t('EMPLOYEEAPP.AI.TONES.CONFIDENT', 'Confident') },
        { value: 'Enthusiastic', label: t('EMPLOYEEAPP.AI.TONES.ENTHUSIASTIC', 'Enthusiastic') },
      ],
    },
  ]
  return { promptHandler: getUserPromptInsight as TextHandler, customHandlers }
}

/** What can become of a text that the AI has written anew. */
export const submitOptions = (): SubmitOption[] => [
  { value: 'replace', label: t('LIBRARY.ACTIONS.REPLACE', 'Replace') },
  { value: 'insert', label: t('EMPLOYEEAPP.AI.ACTIONS.INSERT_BELOW', 'Insert below') },
]
