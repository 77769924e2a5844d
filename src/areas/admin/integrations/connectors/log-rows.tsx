import type { ConnectorPostLog } from '~/data/feed-connectors/connector'
import { Badge } from '~/kit/feedback/badge'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { stack } from '~/kit/styles/arranging.css'
import { cutOff, cutOffAfterTwo, link } from '~/kit/styles/text.css'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

/** A log in words. */
export interface PostLogRow extends TableRecord {
  postId: string
  postTitle: string
  transactionId: string
  createdAt: string
  createdAtLabel: string
  status: ConnectorPostLog['status']
  scheduled: string
  description: string
}

export function processItem({ feedPost, postId = '', description = '', ...log }: ConnectorPostLog): PostLogRow {
  const { isAllDay, startAt, endAt } = feedPost?.schedule ?? {}
  const { transactionId, createdAt, status } = log
  return {
    // They have none of their own, and one transaction makes several posts.
    id: [transactionId, postId, createdAt, feedPost?.externalId, feedPost?.title].join(' '),
    postId,
    postTitle: feedPost?.title || t('CONNECTORS.LABELS.UNTITLED', 'Untitled'),
    transactionId,
    createdAt,
    createdAtLabel: datetime(createdAt, 'M/D/YYYY [at] h:mma'),
    status,
    scheduled: isAllDay || startAt || endAt ? t('COMMON.LABELS.YES', 'Yes') : t('COMMON.LABELS.NO', 'No'),
    description,
  }
}

/** In files and in the preview. */
export const writeLogTime = ({ createdAt }: PostLogRow): string => datetime(createdAt, 'MMM D, h:mm A')

export const LogStatus = ({ status }: Pick<PostLogRow, 'status'>) => (
  <Badge tone={tones[status] ?? 'neutral'}>{nameLogStatus(status)}</Badge>
)

export const nameLogStatus = (status: PostLogRow['status']): string =>
  ({
    [Success]: t('CONNECTORS.LOGS.SUCCESS', 'Success'),
    [Warning]: t('CONNECTORS.LOGS.WARNING', 'Warning'),
    [Failed]: t('CONNECTORS.LOGS.FAILED', 'Failed'),
  })[status] ?? status

const { Success, Warning, Failed } = FeedConnectorEnums.PostLogStatus
const tones: Readonly<Record<string, 'good' | 'warn' | 'bad'>> = {
  [Success]: 'good',
  [Warning]: 'warn',
  [Failed]: 'bad',
}

export const getPostLogColumns = (): TableColumn<PostLogRow>[] => [
  {
    name: 'postId',
    label: t('CONNECTORS.LOGS.POST_ID', 'Post ID'),
    sortable: false,
    cellClass: 'hide-column-sm',
    width: 84,
    template: ({ item }) => (
      <span className={stack}>
        <span className={`${link} ${cutOff}`}>{item.postId || '-'}</span>
      </span>
    ),
  },
  {
    name: 'postTitle',
    label: t('CONNECTORS.LOGS.POST_TITLE', 'Post Title'),
    sortable: false,
    width: '1fr',
    template: ({ item }) => (
      <span className={stack}>
        <bdi className={cutOffAfterTwo}>{item.postTitle}</bdi>
      </span>
    ),
  },
  {
    name: 'transactionId',
    label: t('CONNECTORS.LOGS.TRANSACTION_ID', 'Transaction ID'),
    sortable: false,
    cellClass: 'hide-column-sm',
    width: 122,
    template: ({ item }) => (
      <span className={stack}>
        <span className={cutOff}>{item.transactionId}</span>
      </span>
    ),
  },
  {
    name: 'createdAt',
    label: t('CONNECTORS.LOGS.CREATED', 'Created'),
    width: 104,
    template: ({ item }) => item.createdAtLabel,
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    sortable: false,
    width: 116,
    template: ({ item }) => <LogStatus status={item.status} />,
  },
]
