import { Sparkles } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { Article } from '~/data/articles/article'
import { articleDrafts } from '~/data/articles/article-drafts'
import { articlePosts } from '~/data/pages/article-posts'
import { Button } from '~/kit/buttons/button'
import { Chip } from '~/kit/fields/chip'
import { stack, widerStack, wrappingRow } from '~/kit/styles/arranging.css'
import { openButton } from '~/parts/ai/ai-card.css'
import { BrowseContentTagsAutocomplete } from '~/parts/library/tags/content-tags-autocomplete'
import { knownPeople } from '~/parts/users/known-people'
import { UsersField } from '~/parts/users/user-field'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { plainTextOf } from '~/platform/texts/rich-text'
import { t } from '~/platform/texts/texts'
import { useEditing } from '../editor/editing'
import { LanguageSwitch } from '../editor/language-switch'
import { PanelFrame, type PanelProps } from './panel-frame'
import { PlacesField } from './places-field'
import { SuggestedText } from './suggested-text'
import { summaryDrafts } from './summary-drafts'
import { useAIInsights } from './use-ai-insights'

/** What belongs to a text besides its words. */
export const DetailsPanel = observer(function DetailsPanel(panel: PanelProps) {
  const { articleId } = useEditing()
  return (
    <PanelFrame {...panel} title={t('EMPLOYEEAPP.PAGES.DETAILS.TITLE', 'Details')} language={<LanguageSwitch />}>
      <div className={widerStack}>
        <SummaryFields key={articleId} />
        <PlacesField />
        <AuthorsField />
        <TagsField />
      </div>
    </PanelFrame>
  )
})

const SummaryFields = observer(function SummaryFields() {
  const { draft } = useEditing()
  const { article, revision } = draft
  return article && <OpenSummary article={article} revision={revision} />
})

const OpenSummary = observer(function OpenSummary({ article, revision }: { article: Article; revision: number }) {
  const [{ fields, write, take }] = useState(() => summaryDrafts.open(article, revision))
  useEffect(() => take(article, revision), [take, article, revision])
  useEffect(() => () => void summaryDrafts.close(article.id), [article.id])
  const canSuggest = useCanSuggest()
  return (
    <>
      <SuggestedText
        kind="caption"
        label={t('PAGES.EDIT.CAPTION', 'Caption')}
        hint={t('PAGES.EDIT.CAPTION_HINT', 'A sentence that makes people want to read it.')}
        value={fields.caption ?? ''}
        canSuggest={canSuggest}
        onWrite={(text, isByAI) => write('caption', text, isByAI)}
      />
      <SuggestedText
        kind="summary"
        label={t('EMPLOYEEAPP.PAGES.LABELS.SUMMARY', 'In short')}
        hint={t('EMPLOYEEAPP.PAGES.DETAILS.SUMMARY_HINT', 'Appears above the text, for those who have only a minute.')}
        value={fields.summary ?? ''}
        canSuggest={canSuggest}
        onWrite={(text, isByAI) => write('summary', text, isByAI)}
      />
    </>
  )
})

/** A few words say too little. */
function useCanSuggest(): boolean {
  const { draft } = useEditing()
  const numberOfWords = plainTextOf(draft.article?.content ?? {}).match(/\S+/g)?.length
  const { insightsEnabled, isLongEnough } = useAIInsights({ numberOfWords })
  return insightsEnabled && isLongEnough
}

const AuthorsField = observer(function AuthorsField() {
  const { details } = useEditing()
  const people = knownPeople.useNamed(details.fields.authorIds)
  const [isEmpty, setIsEmpty] = useState(false)
  return (
    <UsersField
      label={t('PAGES.EDIT.AUTHORS', 'Authors')}
      error={isEmpty && t('EMPLOYEEAPP.PAGES.ERRORS.NO_AUTHOR', 'It needs an author.')}
      value={isEmpty ? [] : people}
      onChange={(chosen) => {
        const known = chosen.flatMap((person) => (person.id ? [{ ...person, id: person.id }] : []))
        knownPeople.keep(known)
        setIsEmpty(known.length === 0)
        if (known.length > 0) details.change({ authorIds: known.map(({ id }) => id) })
      }}
    />
  )
})

const TagsField = observer(function TagsField() {
  const { details, postId, postType, articleIds } = useEditing()
  const { tags } = details.fields
  const canSuggest = useCanSuggest()
  const [suggested, setSuggested] = useState<readonly string[]>()
  const [isAsking, setIsAsking] = useState(false)
  const offered = suggested?.filter((tag) => !tags.includes(tag))
  const ask = async () => {
    setIsAsking(true)
    try {
      // It reads what the server has.
      await articleDrafts.save(articleIds)
      const { items } = await articlePosts[postType].suggestTags(postId, { count: 5, excludeTags: [...tags] })
      const result = items[0]?.result
      setSuggested(Array.isArray(result) ? result.map(String) : [])
    } catch (failure) {
      tellFailure(failure)
    }
    setIsAsking(false)
  }
  return (
    <div className={stack}>
      <BrowseContentTagsAutocomplete
        label={t('COMMON.LABELS.TAGS', 'Tags')}
        tags={tags}
        onChange={(chosen) => details.change({ tags: chosen })}
      />
      {offered && offered.length > 0 && (
        <div className={wrappingRow}>
          {offered.map((tag) => (
            <Chip key={tag} onClick={() => details.change({ tags: [...tags, tag] })}>
              {tag}
            </Chip>
          ))}
        </div>
      )}
      {suggested?.length === 0 && <p>{t('EMPLOYEEAPP.PAGES.SUGGESTIONS.NO_TAGS', 'None of our tags fits.')}</p>}
      {canSuggest && !offered?.length && (
        <Button
          category="ai"
          size="small"
          icon={Sparkles}
          className={openButton}
          loading={isAsking}
          aria-label={t('EMPLOYEEAPP.PAGES.SUGGESTIONS.ASK_FOR', 'Suggest: {{field}}', {
            field: t('COMMON.LABELS.TAGS', 'Tags'),
          })}
          onClick={() => void ask()}
        >
          {t('EMPLOYEEAPP.PAGES.SUGGESTIONS.ASK', 'Suggest')}
        </Button>
      )}
    </div>
  )
})
