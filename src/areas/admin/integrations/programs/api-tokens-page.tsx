import { BookOpen, Plus } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { apiTokenEvents, apiTokenService } from '~/data/api-tokens/api-token-service'
import { PageAction } from '~/kit/layout/admin-page'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { EditorAction } from '~/parts/editing/editor-page'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { actOnToken, openToken } from './token-actions'
import { getTokenColumns, toTokenRow, type TokenRow } from './token-rows'

/** What programs use the API with, in somebody's name. */
export default function IntegrationsApiTokens() {
  const { bar, list } = useListQuery('integrations.apitoken', [getStatusFilter()], [], '-refreshedAt')
  const table = useRef<TableApi<TokenRow>>(null)
  useEffect(() => apiTokenEvents.subscribe(() => void table.current?.reloadData()), [])
  const add = t('API_TOKENS.ADD', 'Add token')
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={() => void createToken()}>
          {add}
        </PageAction>
      </EditorAction>
      <ListBar {...bar} searchPlaceholder={t('API_TOKENS.SEARCH', 'Program or person')}>
        <BarButton icon={BookOpen} onClick={openDocuments}>
          {t('API_TOKENS.DOCUMENTS', 'What the API can do')}
        </BarButton>
      </ListBar>
      <ItemTable
        {...list}
        ref={table}
        aria-label={t('INTEGRATIONS.TABS.API_TOKENS', 'API Tokens')}
        columns={getTokenColumns()}
        showHeader
        sortable
        checkBox="none"
        paging={{ type: 'virtual', itemsPerPage: 25 }}
        retrieveItemsAsync={(criteria) =>
          apiTokenService
            .getTokens(criteria)
            .map(({ items, size }) => ({ items: items.map(toTokenRow), totalItems: size }))
        }
        onDataFailure={() =>
          notificationHelper.showError(
            t('API_TOKENS.NOT_LOADED', 'An error occurred while retrieving the tokens. Please try again.'),
          )
        }
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            title={t('API_TOKENS.NONE', 'No program has a token yet')}
            text={t('API_TOKENS.NONE_HINT', 'With a token, a program can read and change what its person can.')}
            buttonText={add}
            onButtonClick={() => void createToken()}
          />
        }
        onItemClick={({ token }) => openToken(token)}
        onActionMenuItemClick={({ token }, action) => void actOnToken(token, action)}
      />
    </>
  )
}

async function createToken(): Promise<void> {
  const token = await modalService.ask({ component: 'integrationsCreateToken', resolve: {} })
  // Now people need to hand it to their program.
  if (token) openToken(token)
}

const openDocuments = () => void modalService.ask({ component: 'integrationsApiDocuments', resolve: {} })

const getStatusFilter = () => ({
  name: 'status' as const,
  label: t('COMMON.LABELS.STATUS', 'Status'),
  items: [
    { value: 'all', label: t('API_TOKENS.ALL_STATUSES', 'All Statuses') },
    { value: 'Enabled', label: t('API_TOKENS.ENABLED', 'Enabled') },
    { value: 'Revoked', label: t('API_TOKENS.REVOKED', 'Revoked') },
  ],
})
