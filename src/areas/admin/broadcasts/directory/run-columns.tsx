/*
 * Turns runs of broadcasts into table rows and describes the cells that show them. `toRunRow` puts
 * a run's id and title beside the run itself, and the templates from `getRunColumns` read those
 * rows. Labels are looked up when `getRunColumns` is called, not when the module loads.
 */
import type { BroadcastHistoryItem } from '~/data/broadcasts/broadcast-list-item'
import { Badge } from '~/kit/feedback/badge'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { BroadcastThumbnail } from '../broadcast-thumbnail'
import { nameBroadcast, Urgency } from './broadcast-columns'
import * as styles from './broadcast-rows.css'

export type ListedRun = TableRecord & { id: string; title: string; run: BroadcastHistoryItem }

/**
 * The title is worked out here, so the cell takes it from the row. Thumbnail, urgency and dates
 * still come from the untouched `run`.
 */
export const toRunRow = (run: BroadcastHistoryItem): ListedRun => ({ id: run.id, title: nameBroadcast(run), run })

export const getRunColumns = (): TableColumn<ListedRun>[] => [
  { name: 'thumbnail', template: ({ item }) => <BroadcastThumbnail model={item.run} /> },
  {
    name: 'title',
    label: t('BROADCASTS.LABELS.BROADCAST', 'Broadcast'),
    template: ({ item: { title, run } }) => (
      <span className={styles.lines}>
        <bdi className={styles.title}>{title}</bdi>
        <span className={styles.note}>
          <Urgency {...run} />
          {run.activatedBy
            ? t('BROADCASTS.RUNS.BY', 'Started by {{name}}', { name: run.activatedBy })
            : t('BROADCASTS.RUNS.BY_ITSELF', 'Started by itself')}
        </span>
      </span>
    ),
  },
  {
    name: 'activatedAt',
    label: t('BROADCASTS.RUNS.STARTED', 'Started'),
    width: 200,
    template: ({ item }) => datetime(item.run.activatedAt),
  },
  {
    name: 'deactivatedAt',
    label: t('BROADCASTS.RUNS.ENDED', 'Ended'),
    width: 200,
    sortable: false,
    // A run without `deactivatedAt` counts as still going and gets the badge in place of a date.
    template: ({ item: { run } }) =>
      run.deactivatedAt ? (
        datetime(run.deactivatedAt)
      ) : (
        <Badge tone="good">{t('BROADCASTS.STATUS.RUNNING', 'Running')}</Badge>
      ),
  },
]
