import type { AnalyticsEventRecord } from '~/data/analytics/analytics-query'
import type { TransactionRecord } from '~/data/transactions/transaction'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** With an id alone it asks for the rest. */
    transactionModal: { resolve: { transaction?: TransactionRecord; transactionId?: { id?: string } }; result: void }
    analyticsModal: { resolve: { item: AnalyticsEventRecord }; result: void }
  }
}

registerDialogs({
  transactionModal: () => import('./transaction-dialog'),
  analyticsModal: () => import('./event-dialog'),
})
