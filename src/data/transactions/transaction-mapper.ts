/*
 * Fills gaps in a logged call as the server sends it, and takes the scheme off its domain.
 */
import type { TransactionRecord } from './transaction'

type ServerTransaction = Omit<TransactionRecord, 'messageHistories' | 'apiPath'> &
  Partial<Pick<TransactionRecord, 'messageHistories' | 'apiPath'>>

export const transactionMapper = {
  mapTransaction: ({
    serverDomain,
    apiPath = '',
    messageHistories = [],
    ...sent
  }: ServerTransaction): TransactionRecord => ({
    ...sent,
    apiPath,
    // Some servers write it with a scheme.
    serverDomain: serverDomain?.includes('://') ? serverDomain.split('://')[1] : serverDomain,
    messageHistories,
  }),
}
