import { RotateCw, Sparkles, X } from 'lucide-react'
import { useState } from 'react'
import { articleDrafts } from '~/data/articles/article-drafts'
import { joinPieces, readInsightText } from '~/data/ai/text-insights'
import { articlePosts } from '~/data/pages/article-posts'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Spinner } from '~/kit/feedback/spinner'
import { TextArea } from '~/kit/fields/text-area'
import { stack, wrappingRow } from '~/kit/styles/arranging.css'
import * as aiStyles from '~/parts/ai/ai-card.css'
import { t } from '~/platform/texts/texts'
import { useEditing } from '../editor/editing'
import type { SummaryFields } from './summary-drafts'
import { useStreamedSuggestion } from './use-streamed-suggestion'

interface Props {
  kind: keyof SummaryFields
  label: string
  hint?: string
  value: string
  canSuggest: boolean
  onWrite(text: string, isByAI?: boolean): void
}

/** A field for which the AI has an idea when it is asked. That stands below until somebody uses it. */
export function SuggestedText({ kind, label, hint, value, canSuggest, onWrite }: Props) {
  const { articleId } = useEditing()
  const [isOpen, setIsOpen] = useState(false)
  const [isSaving, setIsSaving] = useState(false)
  const ask = async () => {
    setIsSaving(true)
    // It reads what the server has.
    await articleDrafts.save([articleId])
    setIsSaving(false)
    setIsOpen(true)
  }
  return (
    <div className={stack}>
      <TextArea label={label} hint={hint} value={value} onChange={({ target }) => onWrite(target.value)} />
      {isOpen ? (
        <SuggestionBox
          kind={kind}
          onClose={() => setIsOpen(false)}
          onUse={(text) => {
            onWrite(text, true)
            setIsOpen(false)
          }}
        />
      ) : (
        canSuggest && (
          <Button
            category="ai"
            size="small"
            icon={Sparkles}
            className={aiStyles.openButton}
            loading={isSaving}
            aria-label={t('EMPLOYEEAPP.PAGES.SUGGESTIONS.ASK_FOR', 'Suggest: {{field}}', { field: label })}
            onClick={() => void ask()}
          >
            {t('EMPLOYEEAPP.PAGES.SUGGESTIONS.ASK', 'Suggest')}
          </Button>
        )
      )}
    </div>
  )
}

function SuggestionBox({ kind, onUse, onClose }: Pick<Props, 'kind'> & { onUse(text: string): void; onClose(): void }) {
  const { data = '', isFetching, error, refetch } = useSuggestedText(kind)
  const hasFailed = !isFetching && (error !== undefined || !data)
  return (
    <section aria-label={t('EMPLOYEEAPP.PAGES.SUGGESTIONS.TITLE', 'Suggestion by AI')} className={aiStyles.card}>
      {hasFailed ? (
        <p role="alert" className={aiStyles.problem}>
          {t('EMPLOYEEAPP.AI.ERRORS.TEXT', 'No text came back. Please try again.')}
        </p>
      ) : (
        <p dir="auto" aria-live="polite" aria-busy={isFetching}>
          {data || <Spinner size="small" a11ytext={t('COMMON.LABELS.LOADING', 'Loading')} />}
        </p>
      )}
      <div className={wrappingRow}>
        {!hasFailed && (
          <Button category="blind" size="small" disabled={isFetching} onClick={() => onUse(data)}>
            {t('EMPLOYEEAPP.PAGES.SUGGESTIONS.USE', 'Use')}
          </Button>
        )}
        <IconButton
          category="iconNeutral"
          size="small"
          icon={RotateCw}
          disabled={isFetching}
          iconA11yMessage={t('EMPLOYEEAPP.PAGES.SUGGESTIONS.ANOTHER', 'Another suggestion')}
          onClick={refetch}
        />
        <IconButton
          category="iconNeutral"
          size="small"
          icon={X}
          iconA11yMessage={t('COMMON.ACTIONS.CLOSE', 'Close')}
          onClick={onClose}
        />
      </div>
    </section>
  )
}

/** The first language is asked for by the post, the others by their own ids. */
function useSuggestedText(kind: Props['kind']) {
  const { postId, postType, variation, isFirst } = useEditing()
  const client = articlePosts[postType]
  const otherId = variation && !isFirst(variation) ? variation.id : undefined
  const asks = {
    summary: otherId
      ? {
          stream: client.streamSuggestedVariationSummary.bind(null, postId, otherId),
          whole: () => client.getSuggestedVariationSummary(postId, otherId),
        }
      : { stream: client.streamSummary.bind(null, postId), whole: () => client.suggestSummary(postId) },
    caption: otherId
      ? {
          stream: client.streamSuggestedVariationCaption.bind(null, postId, otherId),
          whole: () => client.getSuggestedVariationCaption(postId, otherId),
        }
      : { stream: client.streamCaption.bind(null, postId), whole: () => client.suggestCaption(postId) },
  }[kind]
  return useStreamedSuggestion<string>({
    streamFetcher: asks.stream,
    defaultFetcher: () => asks.whole().then(({ items }) => readInsightText(items[0])),
    dataCollator: ({ item }, before = '') => joinPieces(before, readInsightText(item)),
  })
}
