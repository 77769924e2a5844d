import { RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { Button } from '~/kit/buttons/button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { usePageMark } from '~/kit/layout/page-mark'
import { useTranslations } from '~/kit/translations'
import { RequestFailure } from '~/platform/requests/request-service'
import { type ListQuery, type ListRecord, isNarrowing } from '../store/list-record'
import type { ListFailure, ListStore } from '../store/list-store'
import { EmptyState } from './empty-state'
import * as styles from './list-states.css'

/** What a list says while it has no rows. */
export interface ListTexts {
  /** What would be here, and the next step: an `EmptyState`. */
  emptyState?: ReactNode
  noSearchResultsImage?: string
  /** Takes back search and filters; offered when they find nothing. */
  onClearSearch?: () => void
}

interface Props<Item extends ListRecord> extends ListTexts {
  store: ListStore<Item>
  query: ListQuery | undefined
  /** Has the size of the first rows. */
  skeleton: ReactNode
  /** The rows. */
  children: ReactNode
}

/** The rows, or whatever stands in their place. */
export const ListStates = observer<typeof States>(States)

function States<Item extends ListRecord>({ store, query, skeleton, children, ...texts }: Props<Item>) {
  const { translate } = useTranslations()
  const { phase, failure, reading } = store.list
  if (phase === 'loading') {
    return (
      <div role="status" aria-busy>
        <VisuallyHidden>{translate('Loading')}</VisuallyHidden>
        {skeleton}
      </div>
    )
  }
  if (phase === 'failed' && failure) return <FailedState failure={failure} />
  if (phase === 'empty') return <EmptyList {...texts} keywords={query?.keywords} isNarrowed={isNarrowing(query)} />
  return (
    <div className={styles.rows} aria-busy={reading === 'rows'}>
      {failure && failure.during !== 'more' && <FailureNotice failure={failure} />}
      {children}
    </div>
  )
}

interface EmptyListProps extends ListTexts {
  keywords: ListQuery['keywords']
  isNarrowed: boolean
}

/** A list without rows: because there are none, or because the search left none. */
export function EmptyList({ emptyState, noSearchResultsImage, onClearSearch, keywords, isNarrowed }: EmptyListProps) {
  const { translate } = useTranslations()
  if (!isNarrowed) return emptyState ?? <EmptyState title={translate('Nothing here yet')} />
  return (
    <div role="status">
      <EmptyState
        imageSrc={noSearchResultsImage}
        title={keywords ? translate('Nothing found for “{{keywords}}”', { keywords }) : translate('Nothing found')}
        text={translate('Try other words or fewer filters.')}
        buttonText={translate('Clear search')}
        onButtonClick={onClearSearch}
      />
    </div>
  )
}

/** What went wrong, in place of a list's rows. */
export function FailedState({ failure }: { failure: ListFailure }) {
  const { translate } = useTranslations()
  usePageMark('data-failed-list')
  return (
    <EmptyState
      role="alert"
      hasFailed
      title={translate('The list didn’t load')}
      text={reasonOf(failure.reason, translate)}
    >
      <Button category="blind" icon={RotateCw} onClick={failure.tryAgain}>
        {translate('Try again')}
      </Button>
    </EmptyState>
  )
}

/** The rows are still here, but something about them didn't work. */
export function FailureNotice({ failure }: { failure: ListFailure }) {
  const { translate } = useTranslations()
  const what = {
    rows: translate('The new rows didn’t load.'),
    more: translate('The rest of the list didn’t load.'),
    ticks: translate('Not every row could be selected.'),
  }
  return (
    <div role="alert" className={styles.notice}>
      <span>
        {what[failure.during]} {reasonOf(failure.reason, translate)}
      </span>
      <Button category="blind" size="small" icon={RotateCw} onClick={failure.tryAgain}>
        {translate('Try again')}
      </Button>
    </div>
  )
}

/** Why something didn't load, as far as people can make use of it. */
export function reasonOf(reason: unknown, translate: (text: string) => string): string {
  if (!navigator.onLine) return translate('You are offline.')
  const status = reason instanceof RequestFailure ? reason.error.status : undefined
  if (status === 403) return translate('You don’t have the right to see it.')
  return status === undefined ? translate('The server doesn’t answer.') : translate('The server had a problem.')
}
