import type { MessageHistoryEntry, TransactionRecord } from './transaction'

type ServerTransaction = Omit<TransactionRecord, 'messageHistories'> & { messageHistories?: MessageHistoryEntry[] }

export const transactionMapper = {
  mapTransaction: ({ serverDomain, messageHistories = [], ...sent }: ServerTransaction): TransactionRecord => ({
    ...sent,
    // Some servers write it with a scheme.
    serverDomain: serverDomain?.includes('://') ? serverDomain.split('://')[1] : serverDomain,
    messageHistories,
  }),
}
