import { CircleAlert, UserRound } from 'lucide-react'
import { useState } from 'react'
import type { TransactionRecord } from '~/data/transactions/transaction'
import { transactionService } from '~/data/transactions/transaction-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import { mediaQueries } from '~/kit/styles/tokens'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { getTransactionColumns, type ListedTransaction } from './transaction-columns'
import { getFilterMenus, packFilters, toServerFilters, unpackFilters } from './transaction-filters'
import { logTable } from './log-table'
import { useAccountFilter } from './use-account-filter'
import { useDetails } from './use-details'
import { useLogEnd } from './use-log-end'

/** The calls that were made to the server, with what went wrong among them. */
export default function DgmTransactions() {
  const accounts = useAccountFilter()
  const { result: offered } = useLoaded(transactionService.getFilters)
  const { bar, list } = useListQuery(
    'diagnostics.transactions',
    [accounts, { name: 'user_id', items: [] }, { name: 'filters', items: [] }],
    [],
    '-startTime',
  )
  const query = unpackFilters(bar.value)
  const choose = (key: string, value?: string) => {
    const others = query.filters.filter((filter) => filter.key !== key)
    bar.onChange(packFilters({ ...query, filters: value ? [...others, { key, value }] : others }))
  }
  const valueOf = (name: string) => query.filters.find(({ key }) => key === name)?.value

  const log = useLogEnd()
  const retrieveItemsAsync = ({ filters = [], ...criteria }: ListCriteria) => {
    const end = log.findEnd(criteria)
    const asked = { ...criteria, filters: toServerFilters(filters) }
    return transactionService
      .getTransactions(criteriaHelper.withFilters(asked, { maxdate: criteria.start ? end : undefined }))
      .map(({ items, size }) => {
        if (!criteria.start) log.noteTimes(items.map(({ startTime }) => startTime))
        return { items: items.map(toRow), totalItems: size }
      })
  }
  const open = useDetails<ListedTransaction>((id, row) =>
    modalService.ask({
      component: 'transactionModal',
      size: 'dgm-transaction',
      resolve: { transaction: row?.transaction, transactionId: { id } },
    }),
  )

  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  const [person, setPerson] = useState<string>()
  const hasErrors = valueOf('responsecode') === '500'
  const name = t('DIAGNOSTICS.TABS.TRANSACTIONS', 'Transactions')
  return (
    <>
      <ListBar
        aria-label={name}
        value={query}
        onChange={(next) => bar.onChange(packFilters(next))}
        searchPlaceholder={t('DIAGNOSTICS.TRANSACTIONS.SEARCH', 'Search by API or person')}
        filters={[...getFilterMenus(offered?.items ?? [], query.filters), accounts]}
      >
        <BarButton
          icon={CircleAlert}
          isOn={hasErrors}
          aria-pressed={hasErrors}
          onClick={() => choose('responsecode', hasErrors ? undefined : '500')}
        >
          {t('DIAGNOSTICS.TRANSACTIONS.ERRORS', 'Errors')}
        </BarButton>
        {valueOf('user_id') !== undefined && (
          <BarButton icon={UserRound} isOn aria-pressed onClick={() => choose('user_id')}>
            {person ?? t('DIAGNOSTICS.TRANSACTIONS.ONE_PERSON', 'One person')}
          </BarButton>
        )}
      </ListBar>
      <ItemTable
        {...logTable}
        {...list}
        query={query}
        aria-label={name}
        columns={getTransactionColumns(!isWide)}
        retrieveItemsAsync={retrieveItemsAsync}
        onDataLoad={([first]) => setPerson(first?.transaction.username)}
        emptyState={<EmptyState title={t('DIAGNOSTICS.TRANSACTIONS.NONE', 'No calls yet')} />}
        onItemClick={open}
      />
    </>
  )
}

const toRow = (transaction: TransactionRecord): ListedTransaction => ({ id: transaction.transactionId, transaction })
