import type { Device, DeviceGroup } from '~/data/devices/device'
import { translateDeviceType } from '~/data/devices/labels'
import { networkService } from '~/data/locations/network-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import type { ListFilter } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import type { DeviceRow } from '~/parts/records/record-columns'
import { tableHelper } from '~/parts/records/table-options'
import { isEmpty } from '~/platform/guids'
import { criteriaHelper } from '~/platform/requests/criteria'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { openProfile } from '../parts/profile-kind'
import { ProfileSection } from '../parts/profile-section'

/** Whose devices they are. */
type Owner = { networkId: string } | { deviceGroupId: string }

/** The devices of a location, or of a device group with those in it. */
export function ProfileDeviceTable(owner: Owner) {
  // People can look for devices without the filter.
  const { result: groups = [] } = useLoaded(async () => ('networkId' in owner ? readGroups(owner.networkId) : []))
  const readRows = (criteria: ListCriteria) =>
    networkService
      .getDevices({ ...criteria, filters: filtersFor(owner, criteria) })
      .map(({ items, size }) => ({ size, items: items.map((device) => toRow(device, owner)) }))

  const title = t('PROFILES.LABELS.DEVICES', 'Displays')
  const tableOptions = tableHelper.getDeviceTableOptions(['thumbnail', 'name', 'deviceGroup', 'desc'])
  return (
    <ProfileSection title={title}>
      <SearchableTable
        options={{
          searchPlaceholder: t('PROFILES.DEVICES.SEARCH', 'Search displays'),
          typeLabel: 'display',
          sortItems: [
            { value: '-updateDate', label: t('PROFILES.DEVICES.RECENT', 'Recent') },
            { value: 'name', label: t('PROFILES.DEVICES.NAME', 'Name') },
          ],
          filters: groups.length > 1 ? [groupFilter(groups)] : [],
          tableOptions: {
            ...tableOptions,
            // A phone has room for all of them.
            columns: tableOptions.columns.map((column) => ({ ...column, cellClass: undefined })),
            'aria-label': title,
            retrieveItemsAsync: readRows,
            emptyState: (
              <EmptyState
                imageSrc="images/smcta/no-devices.svg"
                text={
                  'networkId' in owner
                    ? t('PROFILES.DEVICES.NONE_AT_LOCATION', 'No display belongs to this location itself.')
                    : t('PROFILES.DEVICES.NONE_IN_GROUP', 'No display belongs to this group yet.')
                }
              />
            ),
          },
        }}
      />
    </ProfileSection>
  )
}

/** A group that people have chosen stands alone: it may reach into other locations. */
function filtersFor(owner: Owner, { filters = [] }: ListCriteria) {
  if ('deviceGroupId' in owner) return [{ key: 'groupids', value: owner.deviceGroupId }]
  return filters.length > 0 ? filters : [{ key: 'networkid', value: owner.networkId }]
}

function toRow({ id, name, deviceType, deviceGroupId, deviceGroupName }: Device, owner: Owner): DeviceRow {
  // A group's own displays needn't lead to it.
  const isElsewhere = !('deviceGroupId' in owner) || owner.deviceGroupId !== deviceGroupId
  const hasGroup = deviceGroupId && !isEmpty(deviceGroupId) && isElsewhere
  const group = hasGroup ? { id: deviceGroupId, name: deviceGroupName ?? '' } : null
  return {
    id,
    name,
    type: 'device',
    descLabel: translateDeviceType(deviceType),
    icon: { type: deviceType },
    onItemClick: () => openProfile('device', { id, name }),
    ...(group && {
      deviceGroupId: group.id,
      deviceGroupName: group.name,
      onDeviceGroupClick: () => openProfile('devicegroup', group),
    }),
  }
}

interface NestedGroup {
  group: DeviceGroup
  /** How many groups it lies in. */
  depth: number
}

const readGroups = async (networkId: string): Promise<NestedGroup[]> => {
  const criteria = criteriaHelper.withFilters({ maxResults: -1 }, { flatten: false })
  return nest((await networkService.getDeviceGroups(networkId, criteria)).items)
}

/** Each group before those in it. */
const nest = (groups: readonly DeviceGroup[], depth = 0): NestedGroup[] =>
  groups.flatMap((group) => [{ group, depth }, ...nest(group.deviceGroups, depth + 1)])

const groupFilter = (groups: readonly NestedGroup[]): ListFilter => ({
  name: 'groupids',
  items: [
    { value: 'all', label: t('PROFILES.DEVICES.ALL_GROUPS', 'All display groups') },
    ...groups.map(({ group: { id, name }, depth }) => ({
      value: id,
      label: `${'\u2003'.repeat(depth)}${escapeHtml(name)}`,
      buttonText: name,
    })),
  ],
})
