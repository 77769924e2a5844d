import { FileText, ListChecks, Megaphone, Sparkles } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { useEditorState } from '~/kit/rich-text/editor/editor-context'
import { isEmptyText } from '~/kit/rich-text/editor/stored-text'
import { useGenerativeAiAvailability } from '~/parts/ai/generative-ai'
import { t } from '~/platform/texts/texts'
import * as styles from './editor.css'

/** Helps people to begin. They stand above a text that is still empty, for those who have AI. */
export function AskAIPromptButtons({ onAskAI }: { onAskAI(wish?: string): void }) {
  const isEmpty = useEditorState(isEmptyText)
  const { generativeAIEnabled } = useGenerativeAiAvailability()
  if (!isEmpty || !generativeAIEnabled) return null
  const customPrompts = [
    {
      label: t('EMPLOYEEAPP.AI.PROMPTS.ANNOUNCEMENT', 'An announcement'),
      icon: Megaphone,
      wish: t('EMPLOYEEAPP.AI.PROMPTS.ANNOUNCEMENT_WISH', 'Announce to colleagues that'),
    },
    {
      label: t('EMPLOYEEAPP.AI.PROMPTS.INSTRUCTIONS', 'Instructions'),
      icon: ListChecks,
      wish: t('EMPLOYEEAPP.AI.PROMPTS.INSTRUCTIONS_WISH', 'Explain step by step how to'),
    },
    {
      label: t('EMPLOYEEAPP.AI.PROMPTS.REPORT', 'A report'),
      icon: FileText,
      wish: t('EMPLOYEEAPP.AI.PROMPTS.REPORT_WISH', 'Report in a few paragraphs about'),
    },
  ]
  return (
    <div className={styles.prompts}>
      <Button category="ai" size="small" icon={Sparkles} onClick={() => onAskAI()}>
        {t('EMPLOYEEAPP.AI.ACTIONS.ASK_TO_WRITE', 'Ask AI to write')}
      </Button>
      {customPrompts.map(({ label, icon, wish }) => (
        <Button key={label} category="blind" size="small" icon={icon} onClick={() => onAskAI(`${wish} `)}>
          {label}
        </Button>
      ))}
    </div>
  )
}
