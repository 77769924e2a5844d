import type { ReactNode } from 'react'
import { hideSecret } from '~/data/transactions/hide-secret'
import type { MessageHistoryEntry, TransactionRecord } from '~/data/transactions/transaction'
import { transactionService } from '~/data/transactions/transaction-service'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { Fact, Facts } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { stack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import * as styles from './diagnostics.css'
import { CallPath, MessageCount, writeExactTime, writeMilliseconds } from './transaction-columns'

/** A call to the server, with the messages that it sent on. */
export default function TransactionDialog({ resolve }: DialogProps<'transactionModal'>) {
  const { transaction: known, transactionId } = resolve
  const { result, hasFailed, reload } = useLoaded(
    async () => ({ transaction: known ?? (await findTransaction(transactionId?.id)) }),
    undefined,
    known && { transaction: known },
  )
  const transaction = result?.transaction
  return (
    <>
      <ModalHeader subtitle={transaction && writeExactTime(transaction.startTime)}>
        {t('DIAGNOSTICS.TRANSACTION.TITLE', 'Transaction')}
      </ModalHeader>
      <ModalBody className={styles.details}>
        {transaction && <Details transaction={transaction} />}
        {!result && !hasFailed && <SkeletonText width="60%" />}
        {result && !transaction && (
          <EmptyState
            title={t('DIAGNOSTICS.TRANSACTION.GONE', 'This call isn’t in the log')}
            text={t('DIAGNOSTICS.TRANSACTION.GONE_HINT', 'The log only keeps the latest ones.')}
          />
        )}
        {hasFailed && <LoadFailure onTryAgain={reload} />}
      </ModalBody>
    </>
  )
}

const findTransaction = async (id = ''): Promise<TransactionRecord | undefined> => {
  const { items } = await transactionService.getTransactions({
    maxResults: 1,
    filters: [{ key: 'transactionid', value: id }],
  })
  return items.find(({ transactionId }) => transactionId === id)
}

function Details({ transaction }: { transaction: TransactionRecord }) {
  const { verb, username, userId, accountId, origin, serverDomain, serverId, instance, responseCode } = transaction
  const { elapsed, rpcElapsed, messageHistories } = transaction
  const query = [...new URLSearchParams(transaction.apiQueryParams)]
  const facts = [
    { name: t('DIAGNOSTICS.COLUMNS.RESPONSE', 'Response'), value: responseCode },
    { name: t('DIAGNOSTICS.COLUMNS.TOTAL', 'Total (ms)'), value: writeMilliseconds(elapsed) },
    { name: t('DIAGNOSTICS.COLUMNS.RPC', 'RPC (ms)'), value: writeMilliseconds(rpcElapsed) },
    { name: t('DIAGNOSTICS.COLUMNS.MESSAGES', 'Messages'), value: <MessageCount transaction={transaction} /> },
    { name: t('DIAGNOSTICS.COLUMNS.USERNAME', 'Username'), value: username },
    { name: t('DIAGNOSTICS.TRANSACTION.USER_ID', 'User ID'), value: userId },
    { name: t('DIAGNOSTICS.TRANSACTION.ACCOUNT_ID', 'Account ID'), value: accountId },
    { name: t('DIAGNOSTICS.COLUMNS.ORIGIN', 'Origin'), value: origin },
    {
      name: t('DIAGNOSTICS.COLUMNS.INSTANCE', 'Instance'),
      value: [serverDomain, instance].filter(Boolean).join(' · '),
    },
    { name: t('DIAGNOSTICS.TRANSACTION.SERVER_ID', 'Server ID'), value: serverId },
    { name: t('DIAGNOSTICS.TRANSACTION.ID', 'Transaction ID'), value: transaction.transactionId },
  ].filter(({ value }) => value !== undefined && value !== '')
  return (
    <>
      <p dir="ltr" className={styles.call}>
        <b>{verb}</b> <CallPath transaction={transaction} />
      </p>
      <Facts inColumns>
        {facts.map(({ name, value }) => (
          <Fact key={name} name={name}>
            {value}
          </Fact>
        ))}
      </Facts>
      {query.length > 0 && (
        <Part title={t('DIAGNOSTICS.TRANSACTION.QUERY', 'Asked for')}>
          <Facts inColumns>
            {query.map(([name, value], index) => (
              <Fact key={`${index} ${name}`} name={name}>
                {hideSecret(name, value)}
              </Fact>
            ))}
          </Facts>
        </Part>
      )}
      {messageHistories.length > 0 && (
        <Part title={t('DIAGNOSTICS.COLUMNS.MESSAGES', 'Messages')}>
          <ol className={styles.messages}>
            {messageHistories.map((message, index) => (
              <Message key={index} message={message} />
            ))}
          </ol>
        </Part>
      )}
    </>
  )
}

const Part = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={stack}>
    <h3 className={text.heading5}>{title}</h3>
    {children}
  </section>
)

const Message = ({
  message: { topic, type, exchange, origin, startTime, elapsed },
}: {
  message: MessageHistoryEntry
}) => (
  <li className={styles.message}>
    <b dir="ltr">{topic}</b>
    <span>{[type, exchange, origin].filter(Boolean).join(' · ')}</span>
    <span>
      {writeExactTime(startTime)} ·{' '}
      {t('DIAGNOSTICS.TRANSACTION.TOOK', '{{time}} ms', { time: writeMilliseconds(elapsed) })}
    </span>
  </li>
)
