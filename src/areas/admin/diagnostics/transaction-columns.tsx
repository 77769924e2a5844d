import { TriangleAlert } from 'lucide-react'
import { Fragment } from 'react'
import type { TransactionRecord } from '~/data/transactions/transaction'
import { hideSecret } from '~/data/transactions/hide-secret'
import { Icon } from '~/kit/icons/icon'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import * as styles from './diagnostics.css'

export interface ListedTransaction {
  id: string
  transaction: TransactionRecord
}

/** A phone has cards, on which a number has to say what it is. */
export const getTransactionColumns = (hasCards: boolean): TableColumn<ListedTransaction>[] => [
  {
    name: 'startTime',
    label: t('DIAGNOSTICS.COLUMNS.DATE', 'Date'),
    width: 176,
    template: ({ item }) => datetime(item.transaction.startTime, 'MMM D, LTS'),
  },
  {
    name: 'origin',
    label: t('DIAGNOSTICS.COLUMNS.ORIGIN', 'Origin'),
    class: 'hide-column-sm',
    width: 76,
    template: ({ item }) => item.transaction.origin,
  },
  {
    name: 'apiPath',
    label: t('DIAGNOSTICS.COLUMNS.API', 'API'),
    width: '1fr',
    template: ({ item }) => <CallPath transaction={item.transaction} />,
  },
  {
    name: 'serverDomain',
    label: t('DIAGNOSTICS.COLUMNS.INSTANCE', 'Instance'),
    class: 'hide-column-sm',
    width: 124,
    template: ({ item }) => <bdi>{item.transaction.serverDomain}</bdi>,
  },
  {
    name: 'verb',
    label: t('DIAGNOSTICS.COLUMNS.VERB', 'Verb'),
    width: 74,
    template: ({ item }) => item.transaction.verb,
  },
  {
    name: 'username',
    label: t('DIAGNOSTICS.COLUMNS.USERNAME', 'Username'),
    width: 104,
    template: ({ item }) => <bdi>{item.transaction.username ?? '–'}</bdi>,
  },
  {
    name: 'responseCode',
    label: t('DIAGNOSTICS.COLUMNS.RESPONSE', 'Response'),
    class: 'hide-column-sm',
    width: 88,
    template: ({ item }) => item.transaction.responseCode,
  },
  {
    name: 'messageCallCount',
    label: t('DIAGNOSTICS.COLUMNS.MESSAGES', 'Messages'),
    class: 'hide-column-sm',
    width: 90,
    template: ({ item }) => <MessageCount transaction={item.transaction} />,
  },
  {
    name: 'rpcElapsed',
    label: t('DIAGNOSTICS.COLUMNS.RPC', 'RPC (ms)'),
    width: 84,
    template({ item }) {
      const time = writeMilliseconds(item.transaction.rpcElapsed)
      return hasCards ? t('DIAGNOSTICS.TRANSACTIONS.RPC_TIME', '{{time}} ms for RPC', { time }) : time
    },
  },
  {
    name: 'elapsed',
    label: t('DIAGNOSTICS.COLUMNS.TOTAL', 'Total (ms)'),
    width: 88,
    template({ item }) {
      const time = writeMilliseconds(item.transaction.elapsed)
      return hasCards ? t('DIAGNOSTICS.TRANSACTION.TOOK', '{{time}} ms', { time }) : time
    },
  },
]

/** Many calls come in one minute. */
export const writeExactTime = (time: string): string => datetime(time, 'll LTS')
export const writeMilliseconds = (time: number | undefined): string =>
  time === undefined ? '–' : writeCount(Math.round(time))

/** It breaks before a slash where it can. */
export const CallPath = ({ transaction: { apiPath } }: { transaction: TransactionRecord }) => (
  <span dir="ltr" className={styles.path}>
    {apiPath.split(/(?=\/)/).map((part, index) => (
      <Fragment key={index}>
        <wbr />
        {hideSecret('', part)}
      </Fragment>
    ))}
  </span>
)

/** Some of the messages may be missing from the log, or still to come. */
export function MessageCount({
  transaction: { messageCallCount, messageHistories },
}: {
  transaction: TransactionRecord
}) {
  const count = writeCount(messageCallCount ?? 0)
  if ((messageCallCount ?? 0) === messageHistories.length) return count
  return (
    <span className={styles.alert}>
      {count}
      <Icon
        path={TriangleAlert}
        size={16}
        aria-label={t('DIAGNOSTICS.TRANSACTIONS.MESSAGES_MISSING', 'The log has {{number}} of them', {
          number: messageHistories.length,
        })}
      />
    </span>
  )
}
