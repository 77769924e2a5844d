import { CalendarClock, Copy, EyeOff, Play, RotateCcw, Square } from 'lucide-react'
import type { BroadcastListItem } from '~/data/broadcasts/broadcast-list-item'
import { isRunning } from '~/data/broadcasts/settle-running'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { t } from '~/platform/texts/texts'

export type BroadcastMenuAction =
  | 'edit'
  | 'schedule'
  | 'activate'
  | 'deactivate'
  | 'enable'
  | 'disable'
  | 'copy'
  | 'delete'

type MenuSource = Pick<BroadcastListItem, 'allowedOperations' | 'lifeCycleStatus' | 'runningStatus'>
type Operation = ValueOf<typeof BroadcastEnums.Operations>

const { Activate, Copy: CopyIt, Deactivate, Delete, Disable, Enable, Patch, Update } = BroadcastEnums.Operations

export const isOutOfUse = ({ lifeCycleStatus }: MenuSource): boolean =>
  lifeCycleStatus === BroadcastEnums.LifeCycleStatus.Disabled

export const findOperation = (allowed: readonly string[] | undefined, operation: Operation): boolean =>
  allowed?.includes(operation) ?? false

/** What somebody may do with a broadcast as it is now. */
export function getBroadcastContextMenu(broadcast: MenuSource): (MenuEntry & { value: BroadcastMenuAction })[] {
  const may = (operation: Operation) => findOperation(broadcast.allowedOperations, operation)
  const isOff = isOutOfUse(broadcast)
  const isOn = isRunning(broadcast)
  const isFitting: Record<BroadcastMenuAction, boolean> = {
    edit: may(Update) || may(Patch),
    schedule: may(Update) || may(Patch),
    activate: !isOff && !isOn && may(Activate),
    deactivate: isOn && may(Deactivate),
    enable: isOff && may(Enable),
    disable: !isOff && may(Disable),
    copy: may(CopyIt),
    delete: may(Delete),
  }
  return getEntries().filter(({ value }) => isFitting[value])
}

const getEntries = (): (MenuEntry & { value: BroadcastMenuAction })[] => [
  { value: 'activate', label: t('BROADCASTS.ACTIONS.START', 'Start'), icon: Play },
  { value: 'deactivate', label: t('BROADCASTS.ACTIONS.STOP', 'Stop'), icon: Square },
  editAction(),
  { value: 'schedule', label: t('BROADCASTS.ACTIONS.SCHEDULE', 'Change when it runs'), icon: CalendarClock },
  { value: 'copy', label: t('COMMON.ACTIONS.COPY', 'Copy'), icon: Copy },
  { value: 'enable', label: t('BROADCASTS.ACTIONS.ENABLE', 'Enable'), icon: RotateCcw },
  { value: 'disable', label: t('BROADCASTS.ACTIONS.DISABLE', 'Disable'), icon: EyeOff },
  deleteAction(),
]
