import { Play, Square } from 'lucide-react'
import { useState } from 'react'
import type { BroadcastListItem } from '~/data/broadcasts/broadcast-list-item'
import { activateBroadcast, deactivateBroadcast } from '~/data/broadcasts/running'
import { isRunning } from '~/data/broadcasts/settle-running'
import { Button } from '~/kit/buttons/button'
import { Badge } from '~/kit/feedback/badge'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { BroadcastThumbnail } from '../broadcast-thumbnail'
import { type BroadcastMenuAction, getBroadcastContextMenu, isOutOfUse } from './broadcast-menu'
import * as styles from './broadcast-rows.css'

export type ListedBroadcast = TableRecord & { id: string; title: string; record: BroadcastListItem }

export const toBroadcastRow = (record: BroadcastListItem): ListedBroadcast => ({
  id: record.id,
  title: nameBroadcast(record),
  record,
  _ActionMenu: [{ items: getBroadcastContextMenu(record) }],
})

export const nameBroadcast = ({ title }: Pick<BroadcastListItem, 'title'>): string =>
  title || t('BROADCASTS.LABELS.UNTITLED', 'Without a title')

/** `whenRead` waits for rows that say how things stand after somebody has started or stopped one. */
export const getBroadcastColumns = (whenRead: () => Promise<unknown>): TableColumn<ListedBroadcast>[] => [
  { name: 'thumbnail', template: ({ item }) => <BroadcastThumbnail model={item.record} /> },
  {
    name: 'title',
    label: t('BROADCASTS.LABELS.BROADCAST', 'Broadcast'),
    template: ({ item: { title, record } }) => (
      <span className={styles.lines}>
        <bdi className={styles.title}>{title}</bdi>
        <span className={styles.note}>
          <Urgency {...record} />
          {describeStart(record)}
        </span>
      </span>
    ),
  },
  {
    name: 'targets',
    label: t('BROADCASTS.LABELS.TARGETS', 'For'),
    sortable: false,
    width: 160,
    template: ({ item }) => describeTargets(item.record),
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    sortable: false,
    width: 128,
    template: ({ item: { record } }) => {
      if (isRunning(record)) return <Badge tone="good">{t('BROADCASTS.STATUS.RUNNING', 'Running')}</Badge>
      return isOutOfUse(record) && <Badge>{t('BROADCASTS.STATUS.OUT_OF_USE', 'Disabled')}</Badge>
    },
  },
  {
    name: 'start',
    sortable: false,
    width: 124,
    template: ({ item }) => (
      <div className={styles.start}>
        <StartButton broadcast={item.record} whenRead={whenRead} />
      </div>
    ),
  },
]

export const Urgency = ({ priority }: Pick<BroadcastListItem, 'priority'>) =>
  priority === BroadcastEnums.Priority.Critical && (
    <>
      <b className={styles.urgent}>{t('BROADCASTS.LABELS.CRITICAL', 'Critical')}</b>
      {' · '}
    </>
  )

const { Immediate, Schedule } = BroadcastEnums.TriggerType

function describeStart({ triggerType, nextOccurrenceAt }: BroadcastListItem): string {
  if (triggerType === Immediate) return t('BROADCASTS.START.IMMEDIATE', 'Sent at once')
  if (triggerType !== Schedule) return t('BROADCASTS.START.MANUAL', 'Manual')
  if (!nextOccurrenceAt) return t('BROADCASTS.START.OVER', 'Planned, and over')
  return t('BROADCASTS.START.NEXT', 'Next: {{date}}', { date: datetime(nextOccurrenceAt) })
}

type Targets = Pick<BroadcastListItem, 'deviceTargetRules' | 'userTargetRules' | 'enterpriseMessengerPublishingTargets'>

export function describeTargets(broadcast: Targets): string {
  const hasDevices = Boolean(broadcast.deviceTargetRules?.length)
  const hasPeople = [broadcast.userTargetRules, broadcast.enterpriseMessengerPublishingTargets].some(
    (list) => list?.length,
  )
  if (hasDevices && hasPeople) return t('BROADCASTS.TARGETS.BOTH', 'Displays and people')
  if (hasDevices) return t('BROADCASTS.TARGETS.DISPLAYS', 'Displays')
  return hasPeople ? t('BROADCASTS.TARGETS.PEOPLE', 'People') : t('BROADCASTS.TARGETS.NOBODY', 'Nobody yet')
}

interface StartProps {
  broadcast: BroadcastListItem
  whenRead(): Promise<unknown>
}

/**
 * What people are looking for when a building has to be warned, so it is no entry of a menu. Old alerts have it only there:
 * "Start" on each of them would hide the one that matters.
 */
function StartButton({ broadcast, whenRead }: StartProps) {
  const [isSending, setIsSending] = useState(false)
  const may = (action: BroadcastMenuAction) => getBroadcastContextMenu(broadcast).some(({ value }) => value === action)
  const start = may('activate') && broadcast.triggerType !== Immediate
  if (!start && !may('deactivate')) return null
  const act = async () => {
    await (start ? activateBroadcast : deactivateBroadcast)(broadcast, () => setIsSending(true))
    // Until then the button would still offer what has just been done.
    await whenRead()
    setIsSending(false)
  }
  return (
    <Button
      category={start ? 'blind' : 'secondary'}
      size="small"
      icon={start ? Play : Square}
      iconSize={16}
      loading={isSending}
      fullWidth
      onClick={() => void act()}
    >
      {start ? t('BROADCASTS.ACTIONS.START', 'Start') : t('BROADCASTS.ACTIONS.STOP', 'Stop')}
    </Button>
  )
}
