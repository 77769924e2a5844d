import { Layers, Monitor } from 'lucide-react'
import type { DeviceGroup } from '~/data/devices/device'
import type { DeviceGroupTree } from '~/data/devices/device-ui-service'
import type { PanelFilterProps } from '~/kit/lists/bar/panel-filter'
import { Tree } from '~/kit/lists/tree/tree'
import { TreeSkeleton } from '~/kit/lists/tree/tree-skeleton'
import { LoadFailure } from '~/parts/screens/load-failure'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

export interface LoadedGroups {
  result: DeviceGroupTree | undefined
  hasFailed: boolean
  reload(): void
}

interface Props {
  groups: LoadedGroups
  /** What the address says. A group that isn't there stands for all displays. */
  groupId: string | null
  onSelect?(): void
}

/** The groups of the current location, above them all displays. */
export function DvcDeviceSidebar({ groups: { result, hasFailed, reload }, groupId, onSelect }: Props) {
  if (!result) {
    if (!hasFailed) return <TreeSkeleton />
    return <LoadFailure text={t('DEVICES.ERRORS.GROUPS', 'The groups didn’t load.')} onTryAgain={reload} />
  }
  const all: Node = { id: allDevicesId, name: t('DEVICES.DIRECTORY.ALL', 'All displays') }
  return (
    <Tree<Node>
      aria-label={t('DEVICES.DIRECTORY.GROUPS', 'Display groups')}
      nodes={[all, ...result.deviceGroups]}
      childrenOf={({ deviceGroups = [] }) => deviceGroups}
      selectedId={groupId && result.nodeLookup[groupId] ? groupId : all.id}
      onSelect={({ id }) => {
        onSelect?.()
        showGroup(id)
      }}
      iconOf={({ id }) => (id === all.id ? Monitor : Layers)}
    />
  )
}

/** The same as a filter of the list, where there is no room beside the list. */
export function getGroupFilter(groups: LoadedGroups, groupId: string | null): PanelFilterProps {
  const group = groupId ? groups.result?.nodeLookup[groupId] : undefined
  return {
    icon: Layers,
    name: group?.name ?? t('DEVICES.DIRECTORY.GROUP', 'Group'),
    isOn: group !== undefined,
    title: t('DEVICES.DIRECTORY.GROUPS', 'Display groups'),
    picker: (close) => <DvcDeviceSidebar groups={groups} groupId={groupId} onSelect={close} />,
  }
}

type Node = Pick<DeviceGroup, 'id' | 'name'> & { deviceGroups?: DeviceGroup[] }
const allDevicesId = 'all'

/** A list follows a group or a location, and what somebody looked for in one group says nothing about the next. */
const showGroup = (groupid: string) =>
  void routerService.changeParameters({
    groupid: groupid === allDevicesId ? null : groupid,
    ...Object.fromEntries([...narrowing, 'location'].map((name) => [name, null])),
  })

/** What leaves the address when people look elsewhere. */
export const narrowing = ['search', 'status', 'devicetype'] as const
