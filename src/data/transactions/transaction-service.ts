import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { type ListPage, mapListPage, readPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { TransactionFilter, TransactionRecord } from './transaction'
import { transactionMapper } from './transaction-mapper'

/** The server's log of the calls that were made to it. */
export const transactionService = {
  /**
   * Filter by what `getFilters` names, and by "userid", "transactionid", "accountid", "mindate" and "maxdate".
   * "excluderesponsecode" leaves one answer out.
   */
  getTransactions: (criteria?: Criteria): Task<ListPage<TransactionRecord>> =>
    readPage(address`${log()}`, criteria, transactionMapper.mapTransaction),

  getFilters: (): Task<ListPage<TransactionFilter>> =>
    sendHttpRequest<ListPage<TransactionFilter>>({ url: address`${log()}/filters` }).map((page) =>
      mapListPage(page, ({ name, values = [] }: Partial<TransactionFilter> & Pick<TransactionFilter, 'name'>) => ({
        name,
        values,
      })),
    ),
}

const log = configurationService.getTransactionUrl
