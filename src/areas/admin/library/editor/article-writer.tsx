import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import { contentIntelligenceApiService } from '~/data/ai/content-intelligence-api-service'
import { contentEditorHelper } from '~/data/library/editing/content-editor-helper'
import { Button } from '~/kit/buttons/button'
import { TextArea } from '~/kit/fields/text-area'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { readLines } from './captions'
import * as styles from './editor.css'

interface Props {
  html: string
  /** Gets the whole article. */
  onWrite(html: string): void
}

/** Lets AI write a text for an article, where the organisation wants that. */
export function ArticleWriter(props: Props) {
  const { result: isOffered = false } = useLoaded(checkAiGenerateFeature)
  const [isOpen, setIsOpen] = useState(false)
  if (!isOffered) return null
  if (isOpen) return <Wish {...props} onClose={() => setIsOpen(false)} />
  return (
    <Button category="ai" size="small" icon={Sparkles} className={styles.atStart} onClick={() => setIsOpen(true)}>
      {t('LIBRARY.ACTIONS.WRITE_WITH_AI', 'Write with AI')}
    </Button>
  )
}

function Wish({ html, onWrite, onClose }: Props & { onClose(): void }) {
  const [wish, setWish] = useState('')
  const [answer, setAnswer] = useState<string>()
  const [state, setState] = useState<'open' | 'writing' | 'failed'>('open')
  const [ask] = useState(() => latest(contentIntelligenceApiService.getUserPromptInsight))

  const write = async () => {
    setState('writing')
    try {
      const { items } = await ask(readLines(html).join('\n'), wish)
      const text = items[0]?.result
      if (typeof text !== 'string' || !text) throw new Error('There is no answer.')
      setAnswer(text)
      setState('open')
    } catch {
      setState('failed')
    }
  }
  const onArticleAITextUploaded = (option: 'insert' | 'replace') => {
    const paragraphs = contentEditorHelper.convertStringToParagraphs(answer ?? '')
    onWrite(contentEditorHelper.processAIText(option, html, paragraphs))
    onClose()
  }

  return (
    <section
      className={`${styles.writer} ${wideStack}`}
      aria-label={t('LIBRARY.ACTIONS.WRITE_WITH_AI', 'Write with AI')}
    >
      <TextArea
        label={t('LIBRARY.LABELS.AI_WISH', 'What should it say?')}
        autoFocus
        value={wish}
        onChange={({ target }) => setWish(target.value)}
        error={state === 'failed' && t('LIBRARY.ERRORS.AI_TEXT', 'No text has come. Please try again.')}
      />
      {answer && (
        <p dir="auto" role="status" className={styles.answer}>
          {answer}
        </p>
      )}
      <div className={wrappingRow}>
        <Button size="small" category="ai" disabled={!wish.trim()} loading={state === 'writing'} onClick={write}>
          {answer ? t('LIBRARY.ACTIONS.WRITE_AGAIN', 'Write again') : t('LIBRARY.ACTIONS.WRITE', 'Write')}
        </Button>
        {answer && (
          <>
            <Button size="small" category="secondary" onClick={() => onArticleAITextUploaded('insert')}>
              {t('LIBRARY.ACTIONS.INSERT', 'Insert')}
            </Button>
            <Button size="small" category="secondary" onClick={() => onArticleAITextUploaded('replace')}>
              {t('LIBRARY.ACTIONS.REPLACE', 'Replace')}
            </Button>
          </>
        )}
        <Button size="small" category="blind" onClick={onClose}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
      </div>
    </section>
  )
}

async function checkAiGenerateFeature(): Promise<boolean> {
  if (!featureService.isFeatureSupported(PlatformEnums.Features.AiContentLibraryGenerative)) return false
  const { isAIEnabled = false } = await contentIntelligenceApiService.getConfigurations()
  return isAIEnabled
}
