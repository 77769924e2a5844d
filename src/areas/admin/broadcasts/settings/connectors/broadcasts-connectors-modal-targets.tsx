import { Eye, EyeOff, Plus, TextCursorInput } from 'lucide-react'
import type { BroadcastConnectorOutput } from '~/data/broadcasts/broadcast-connector'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { Button } from '~/kit/buttons/button'
import { Badge } from '~/kit/feedback/badge'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { wideStack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { modalService } from '~/platform/dialogs'
import { sessionService } from '~/platform/session/session-service'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { describeTargets } from '../../directory/broadcast-columns'
import { readBroadcastTargets, writeBroadcastTargets } from '../../editor/targets/target-choices'
import { addressOf } from './connector-draft'

interface Props {
  outputs: readonly BroadcastConnectorOutput[]
  onChange(outputs: BroadcastConnectorOutput[]): void
}

/** Whom the alerts for each address reach. One output without an address gets all others. */
export function BroadcastsConnectorsModalTargets({ outputs, onChange }: Props) {
  const replace = (output: BroadcastConnectorOutput, changed: Partial<BroadcastConnectorOutput>) =>
    onChange(outputs.map((one) => (one === output ? { ...output, ...changed } : one)))

  const onAdd = async () => {
    const address = await askForAddress(outputs)
    if (address === undefined) return
    const targets = await askForTargets()
    if (targets) onChange([...outputs, { address, status: 'Enabled', ...targets }])
  }
  const actions: Record<string, (output: BroadcastConnectorOutput) => unknown> = {
    rename: async (output) => {
      const address = await askForAddress(outputs, output)
      if (address !== undefined) replace(output, { address })
    },
    edit: async (output) => {
      const targets = await askForTargets(output)
      if (targets) replace(output, targets)
    },
    enable: (output) => replace(output, { status: 'Enabled' }),
    disable: (output) => replace(output, { status: 'Disabled' }),
    delete: (output) => onChange(outputs.filter((one) => one !== output)),
  }
  return (
    <div className={wideStack}>
      <p className={soft}>
        {t(
          'BROADCASTS.OUTPUTS.HINT',
          'Alerts say for which address they are. Those of an address that isn’t here go to the default.',
        )}
      </p>
      <ItemTable<OutputRow>
        aria-label={t('BROADCASTS.CONNECTORS.TARGETS', 'Targets')}
        columns={getColumns()}
        items={outputs.map(toRow)}
        paging={{ type: 'virtual', itemsPerPage: 100 }}
        showHeader
        emptyState={
          <EmptyState text={t('BROADCASTS.OUTPUTS.NONE', 'The alerts reach nobody yet. Add whom they are for.')} />
        }
        onItemClick={({ output }) => void actions.edit?.(output)}
        onActionMenuItemClick={({ output }, action) => void actions[action]?.(output)}
      />
      <div>
        <Button category="secondary" size="small" icon={Plus} onClick={() => void onAdd()}>
          {t('BROADCASTS.OUTPUTS.ADD', 'Add Target')}
        </Button>
      </div>
    </div>
  )
}

/** "" is the default. Undefined when people want none after all. */
function askForAddress(outputs: Props['outputs'], output?: BroadcastConnectorOutput): Promise<string | undefined> {
  const isTaken = (address: string) => outputs.some((one) => one !== output && addressOf(one) === address)
  const options = {
    title: output ? t('BROADCASTS.OUTPUTS.RENAME', 'Rename Address') : t('BROADCASTS.OUTPUTS.ADD', 'Add Target'),
    placeholder: outputs.some((one) => !addressOf(one))
      ? t('BROADCASTS.OUTPUTS.ADDRESS', 'Address')
      : t('BROADCASTS.OUTPUTS.ADDRESS_OR_NONE', 'Address, or nothing for all others'),
    saveLabel: t('COMMON.ACTIONS.APPLY', 'Apply'),
    minLength: outputs.some((one) => !addressOf(one)) ? 1 : 0,
    maxLength: 130,
    callback: (address: string) =>
      isTaken(address)
        ? Promise.reject(
            t('BROADCASTS.OUTPUTS.ADDRESS_TAKEN', 'Address already exists, please use a different address'),
          )
        : Promise.resolve(),
  }
  return modalHelper.openRenameModal({ name: output ? addressOf(output) : null, options }).catch(() => undefined)
}

/** A connector belongs to no location, so "All" is that of whoever chooses it. */
async function askForTargets(output: Partial<BroadcastConnectorOutput> = {}) {
  const { currentNetworkId, currentNetworkName = '' } = sessionService.getUserSession()
  const location = { id: String(currentNetworkId), name: currentNetworkName }
  const targets = await modalService.ask({
    component: 'broadcastsConnectorsTargetsModal',
    size: 'full',
    windowClass: 'modal-fullscreen',
    resolve: { targets: readBroadcastTargets(output, location.id), location },
  })
  return targets && writeBroadcastTargets(targets)
}

type OutputRow = TableRecord & { id: string; name: string; output: BroadcastConnectorOutput }

const toRow = (output: BroadcastConnectorOutput): OutputRow => ({
  id: addressOf(output),
  name: addressOf(output) || t('BROADCASTS.OUTPUTS.DEFAULT', 'All other addresses'),
  output,
  _ActionMenu: [{ items: getMenu(output) }],
})

const getMenu = ({ status }: BroadcastConnectorOutput) => [
  { value: 'rename', label: t('COMMON.ACTIONS.RENAME', 'Rename'), icon: TextCursorInput },
  editAction(),
  status === 'Enabled'
    ? { value: 'disable', label: t('COMMON.ACTIONS.DISABLE', 'Disable'), icon: EyeOff }
    : { value: 'enable', label: t('COMMON.ACTIONS.ENABLE', 'Enable'), icon: Eye },
  deleteAction(),
]

const getColumns = (): TableColumn<OutputRow>[] => [
  {
    name: 'name',
    label: t('BROADCASTS.OUTPUTS.ADDRESS', 'Address'),
    template: ({ item }) => <bdi>{readableName(item.name)}</bdi>,
  },
  {
    name: 'targets',
    label: t('BROADCASTS.LABELS.TARGETS', 'For'),
    template: ({ item: { output } }) =>
      describeTargets({
        deviceTargetRules: output.deviceTargetConfiguration?.rules,
        userTargetRules: output.userTargetConfiguration?.rules,
      }),
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    width: 128,
    template: ({ item }) =>
      item.output.status === 'Disabled' && <Badge>{t('BROADCASTS.OUTPUTS.DISABLED', 'Disabled')}</Badge>,
  },
]
