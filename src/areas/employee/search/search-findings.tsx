import { useQuery } from '@tanstack/react-query'
import { ArrowRight, Sparkles } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { conversationalHelper } from '~/data/ai/conversational-helper'
import { browseSearchService } from '~/data/search/browse-search-service'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { keyOfHit } from '~/data/search/shown-hits'
import { TextButton } from '~/kit/buttons/text-button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { useRested } from '~/kit/layout/use-rested'
import { mediaQueries } from '~/kit/styles/tokens'
import { ovQueryClient } from '~/parts/screens/query-client'
import { useFederatedSearchBanners } from '~/parts/search/connections/banners'
import { FederatedSearchBanner } from '~/parts/search/connections/federated-search-banner'
import { HitPreview } from '~/parts/search/hits/result-previews'
import { useGlobalQuickActions } from '~/parts/search/queries/quick-actions'
import { useDeleteRecentSearchResults, useRecentSearches } from '~/parts/search/queries/recent-searches'
import { useMayPost } from '~/parts/search/queries/search-rights'
import { GlobalSearchType } from '~/platform/enums/global-search-enums'
import { t } from '~/platform/texts/texts'
import { focusFindings } from './arrow-keys'
import { SearchEmptyState } from './search-empty-state'
import * as styles from './search-findings.css'
import { searchQuestion } from './search-question'
import { type HitHandlers, SearchResultList } from './search-result-list'
import { SearchSectionLabel } from './search-section-label'
import { EntryButton, SearchSuggestions } from './search-suggestions'
import { isSearching, useFindings, useNoteSearch } from './use-findings'

interface Props {
  /** The panel below the field: it also leads to the page with all results. */
  isPanel?: boolean
  /** Makes room for what people open. */
  onClose?(): void
}

/** What fits the words in the field, or what the person has looked for before. From 668 px, with a preview beside it. */
export const SearchFindings = observer(function SearchFindings({ isPanel = false, onClose = () => {} }: Props) {
  const isWide = useMediaQuery(mediaQueries.tabletPortrait)
  const [pointed, setPointed] = useState<SearchHit>()
  const noteSearch = useNoteSearch()
  // Known before anybody types, it brings what they can start along with the results, and doesn’t move these later.
  useMayPost()
  const handlers: HitHandlers = {
    onNavigate: noteSearch,
    onClose,
    onPoint: (hit) => isWide && setPointed(hit),
  }
  const Shown = isSearching() ? FoundHits : RecentSearches
  return (
    <Shown handlers={handlers} isPanel={isPanel}>
      {(hits) => isWide && <PreviewPanel hits={hits} pointed={pointed} handlers={handlers} />}
    </Shown>
  )
})

interface ShownProps {
  handlers: HitHandlers
  isPanel: boolean
  /** Draws what stands beside these hits. */
  children(hits: readonly SearchHit[]): React.ReactNode
}

const FoundHits = observer(function FoundHits({ handlers, isPanel, children }: ShownProps) {
  const { hits, documents, isLoading, ...findings } = useFindings()
  const isWide = useMediaQuery(mediaQueries.tabletPortrait)
  const actions = useGlobalQuickActions({
    keywords: isWide ? searchQuestion.keyword.trim() : '',
    types: findings.types,
  })
  const focusProperties = useLastingFocus(isLoading)
  const isEmpty = !isLoading && hits.length === 0 && findings.failures.length === 0
  const shown = [...hits, ...(documents?.hits ?? [])]
  const hasDocuments = documents !== undefined && (documents.hits.length > 0 || documents.isFetching)
  const note = findings.isStillIngesting
    ? t('EMPLOYEEAPP.SEARCH.LABELS.INGESTING', 'The search is still learning what there is. More may be found later.')
    : isEmpty && !isOnlyForDocuments(findings.types)
      ? t('EMPLOYEEAPP.SEARCH.LABELS.ONLY_DOCUMENTS', 'Nothing found here. Your documents may have it.')
      : undefined
  return (
    <div className={styles.columns}>
      <div className={styles.list} data-search="list" aria-busy={isLoading} {...focusProperties}>
        <SearchSuggestions
          suggestions={findings.suggestions}
          quickActions={actions.data}
          onClickQuery={searchQuestion.type}
          onClose={handlers.onClose}
        />
        <VisuallyHidden as="h2">{t('EMPLOYEEAPP.SEARCH.LABELS.BEST_RESULTS', 'Best results')}</VisuallyHidden>
        {isEmpty && !hasDocuments ? (
          <SearchEmptyState reason={findings.isStillIngesting ? 'Ingesting' : 'NoResults'} />
        ) : (
          <SearchResultList
            {...handlers}
            aria-label={t('EMPLOYEEAPP.SEARCH.LABELS.BEST_RESULTS', 'Best results')}
            hits={hits}
            isLoading={isLoading}
            isFetchingNextPage={findings.isFetchingNextPage}
            // Below the panel's first rows come the documents.
            hasNextPage={findings.hasNextPage && !(isPanel && documents)}
            onLoadMore={findings.fetchNextPage}
          />
        )}
        {note && (!isEmpty || hasDocuments) && (
          <p role="status" className={styles.note}>
            {note}
          </p>
        )}
        {isPanel && hits.length > 0 && (
          <EntryButton icon={ArrowRight} onClick={searchQuestion.openPage}>
            {t('EMPLOYEEAPP.SEARCH.LABELS.SEE_ALL_RESULTS', 'See all results')}
          </EntryButton>
        )}
        {documents && <FoundDocuments documents={documents} handlers={handlers} />}
        <Banners />
        <AssistantEntry onClose={handlers.onClose} />
        <Failures failures={findings.failures} />
      </div>
      {(isLoading || shown.length > 0) && children(shown)}
    </div>
  )
})

/** What somebody has just moved to with the keyboard may go. They go on from the first that is there then. */
function useLastingFocus(isLoading: boolean) {
  const focused = useRef<Element>(undefined)
  useLayoutEffect(() => {
    if (isLoading || !focused.current || focused.current.isConnected) return
    focused.current = undefined
    if (document.activeElement === document.body) focusFindings()
  })
  return {
    onFocus: ({ target }: React.FocusEvent) => void (focused.current = target),
    onBlur: () => void (focused.current = undefined),
  }
}

const isOnlyForDocuments = (types: readonly GlobalSearchType[]): boolean =>
  types.every((type) => type === GlobalSearchType.sharePointDocument)

const RecentSearches = observer(function RecentSearches({ handlers, children }: ShownProps) {
  const { data, isError } = useRecentSearches()
  const { mutate: forget } = useDeleteRecentSearchResults()
  const onServer = data?.recentQueries.map(({ query }) => query) ?? []
  // The device also has those from before the server kept any.
  const queries = [...new Set([...onServer, ...browseSearchService.getUserRecentSearchHistory()])].slice(0, mostQueries)
  const hits = data?.recentResults ?? []
  const hasAny = queries.length > 0 || hits.length > 0
  const focusProperties = useLastingFocus(false)
  const forgetQuery = (words: string) => {
    browseSearchService.removeRecentSearch(words)
    const id = data?.recentQueries.find(({ query }) => query === words)?.id
    if (id) forget({ id, type: 'recentQuery' })
  }
  return (
    <div className={styles.columns}>
      <div className={styles.list} data-search="list" aria-busy={!data && !isError} {...focusProperties}>
        {hasAny && (
          <SearchSectionLabel label={t('EMPLOYEEAPP.SEARCH.LABELS.RECENT', 'Recent searches')}>
            <TextButton onClick={() => forget({})}>
              {t('EMPLOYEEAPP.SEARCH.ACTIONS.CLEAR_HISTORY', 'Clear history')}
            </TextButton>
          </SearchSectionLabel>
        )}
        <SearchSuggestions
          recentQueries={queries}
          onClickQuery={searchQuestion.type}
          onForgetQuery={forgetQuery}
          onClose={handlers.onClose}
        />
        {hits.length > 0 && (
          <SearchResultList
            {...handlers}
            aria-label={t('EMPLOYEEAPP.SEARCH.LABELS.RECENTLY_OPENED', 'Recently opened')}
            hits={hits}
            onForget={({ id, type }) => forget({ id, type })}
          />
        )}
        {!hasAny && (data || isError) && <SearchEmptyState reason="FirstSearch" />}
        <Banners />
      </div>
      {hits.length > 0 && children(hits)}
    </div>
  )
})

const mostQueries = 5

interface DocumentsProps {
  documents: NonNullable<ReturnType<typeof useFindings>['documents']>
  handlers: HitHandlers
}

/** Of connected services. Some take their time, and one may never answer. */
function FoundDocuments({ documents, handlers }: DocumentsProps) {
  const { hits, isFetching, hasFailed, tryAgain, hasNextPage, fetchNextPage } = documents
  const isLate = useIsLate(isFetching)
  const label = t('COMMON.RESOURCES.DOCUMENTS', 'Documents')
  return (
    <section aria-label={label} aria-busy={isFetching}>
      <SearchSectionLabel label={label} />
      <SearchResultList
        {...handlers}
        aria-label={label}
        hits={hits}
        isFetchingNextPage={isFetching && !isLate}
        hasNextPage={hasNextPage}
        onLoadMore={fetchNextPage}
      />
      {isFetching && isLate && (
        <p className={styles.note}>
          {t('EMPLOYEEAPP.SEARCH.LABELS.LATE_DOCUMENTS', 'Some of your services haven’t answered yet.')}
        </p>
      )}
      {!isFetching && !hasFailed && hits.length === 0 && (
        <p className={styles.note}>{t('EMPLOYEEAPP.SEARCH.LABELS.NO_DOCUMENTS', 'No document fits.')}</p>
      )}
      {hasFailed && (
        <Failure onTryAgain={tryAgain}>
          {t('EMPLOYEEAPP.SEARCH.ERRORS.DOCUMENTS', 'Not every service has answered.')}
        </Failure>
      )}
    </section>
  )
}

/** Milliseconds. Nobody waits longer for a service that may never answer. */
const patience = 10_000

function useIsLate(isWaiting: boolean): boolean {
  const [isLate, setIsLate] = useState(false)
  useEffect(() => {
    if (!isWaiting) return undefined
    const timer = setTimeout(() => setIsLate(true), patience)
    return () => {
      clearTimeout(timer)
      setIsLate(false)
    }
  }, [isWaiting])
  return isLate
}

/** Each search fails alone. */
const Failures = ({ failures }: Pick<ReturnType<typeof useFindings>, 'failures'>) =>
  failures.length > 0 && (
    <div className={styles.failures}>
      {failures.map(({ search, tryAgain }) => (
        <Failure key={search} onTryAgain={tryAgain}>
          {search === 'contents'
            ? t('EMPLOYEEAPP.SEARCH.ERRORS.CONTENTS', 'News, pages and people couldn’t be searched.')
            : t('EMPLOYEEAPP.SEARCH.ERRORS.ITEMS', 'Apps, places and bookings couldn’t be searched.')}
        </Failure>
      ))}
    </div>
  )

const Failure = ({ onTryAgain, children }: { onTryAgain(): void; children: string }) => (
  <p role="alert" data-entry className={styles.failure}>
    <span>{children}</span>
    <TextButton onClick={onTryAgain}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
  </p>
)

const Banners = () =>
  useFederatedSearchBanners().map(({ id, ...banner }) => <FederatedSearchBanner key={id} {...banner} />)

/** Where there is an assistant, it goes on with the words. */
const AssistantEntry = observer(function AssistantEntry({ onClose }: { onClose(): void }) {
  const { data: hasAssistant } = useQuery(
    { queryKey: ['hasAssistant'], queryFn: conversationalHelper.checkFeatureSupported, staleTime: Infinity },
    ovQueryClient,
  )
  const words = searchQuestion.keyword.trim()
  if (!hasAssistant || !words) return null
  const ask = () => {
    onClose()
    conversationalHelper.openConversationalModal({ label: words, message: words }).catch(() => {})
  }
  return (
    <EntryButton icon={Sparkles} onClick={ask}>
      {t('EMPLOYEEAPP.SEARCH.ACTIONS.ASK_ASSISTANT', 'Ask the assistant about “{{words}}”', { words })}
    </EntryButton>
  )
})

interface PreviewProps {
  hits: readonly SearchHit[]
  pointed: SearchHit | undefined
  handlers: HitHandlers
}

/** Milliseconds. On its way to the preview, the pointer crosses other rows. */
const restingTime = 150

function PreviewPanel({ hits, pointed, handlers }: PreviewProps) {
  const keyOf = (hit: SearchHit | undefined) => hit && keyOfHit(hit)
  const wanted = hits.find((hit) => keyOf(hit) === keyOf(pointed)) ?? hits[0]
  const rested = useRested(keyOf(wanted), restingTime)
  const hit = hits.find((one) => keyOf(one) === rested)
  return (
    <aside
      className={styles.preview}
      data-search="preview"
      aria-busy={keyOf(wanted) !== rested}
      aria-label={t('EMPLOYEEAPP.SEARCH.LABELS.PREVIEW', 'Preview')}
    >
      <div className={styles.previewInSight}>
        {hit && <HitPreview key={rested} item={hit} onNavigate={handlers.onNavigate} onClose={handlers.onClose} />}
      </div>
    </aside>
  )
}
