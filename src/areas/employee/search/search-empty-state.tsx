import { EmptyState } from '~/kit/lists/states/empty-state'
import { NoSearchResults } from '~/parts/search/hits/result-rows'
import { t } from '~/platform/texts/texts'

interface Props {
  /** Nobody has looked for anything yet, there is nothing, or the server is still reading what there is. */
  reason: 'FirstSearch' | 'NoResults' | 'Ingesting'
}

export function SearchEmptyState({ reason }: Props) {
  if (reason === 'NoResults') return <NoSearchResults />
  if (reason === 'FirstSearch') {
    return (
      <EmptyState
        title={t('EMPLOYEEAPP.SEARCH.EMPTY.FIRST_TITLE', 'Find anything')}
        text={t('EMPLOYEEAPP.SEARCH.EMPTY.FIRST_TEXT', 'Colleagues, rooms, news, apps: a few letters will do.')}
      />
    )
  }
  return (
    <EmptyState
      role="status"
      title={t('EMPLOYEEAPP.SEARCH.EMPTY.INGESTING_TITLE', 'Nothing found yet')}
      text={t(
        'EMPLOYEEAPP.SEARCH.EMPTY.INGESTING_TEXT',
        'The search is still learning what there is. Please try again a little later.',
      )}
    />
  )
}
