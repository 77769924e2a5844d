import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { observer } from 'mobx-react-lite'
import type { Device } from '~/data/devices/device'
import type { DeviceEvent } from '~/data/devices/device-events'
import { deviceUIService } from '~/data/devices/device-ui-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { createSelection, type ListSelection } from '~/kit/lists/selection/list-selection'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { useListQuery } from '~/parts/records/use-list-query'
import { ViewSwitch } from '~/parts/records/view-switch'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { routerService } from '~/platform/router/router'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { t } from '~/platform/texts/texts'
import { actOnDevices } from './device-actions'
import { DvcDeviceCard } from './device-card'
import { type ListedDevice, getDeviceColumns, toDeviceRow } from './device-columns'
import { filterByStatus, filterByDeviceType, getDeviceOrders, readDeviceTypes } from './device-filters'
import { deviceListHelper, type DevicePlace } from './device-list-helper'
import { getDeviceMenu } from './device-menu'
import { ScreenCaptures } from './screen-captures'
import { useDeviceCounts } from './use-device-counts'

interface Props {
  place: DevicePlace
  /** Further buttons of the bar. */
  children: ListBarProps['children']
  locationFilter: ListBarProps['locationFilter']
  onCount(count: number): void
  onAdd(): void
}

/** The displays of a group or a location, as cards or as rows. It follows what happens to them. */
export function DvcDeviceList({ place, children, locationFilter, onCount, onAdd }: Props) {
  const [selection] = useState(createSelection<ListedDevice>)
  const [isGrid, setIsGrid] = useState(userPreferencesService.getPreference(gridKey) !== false)
  const [found, setFound] = useState<number>()
  const api = useRef<GridApi<ListedDevice> & TableApi<ListedDevice>>(null)
  const { counts, countAgain } = useDeviceCounts(place, () => void api.current?.reloadData())
  const total = counts?.all
  const reportCount = useEffectEvent(onCount)
  useEffect(() => {
    if (total !== undefined) reportCount(total)
  }, [total])
  useDeviceEvents(({ type, item }) => {
    if (type === ConsoleEventEnums.Devices.DeviceDelete) item.ids.forEach((id) => api.current?.removeItem(id))
    void api.current?.reloadData()
    countAgain()
  })

  // People can find a display without this filter.
  const { result: types, hasFailed: areTypesUnknown } = useLoaded(readDeviceTypes)
  const { bar, list } = useListQuery(
    'devices.directory.devicelist',
    [filterByStatus(counts), filterByDeviceType(areTypesUnknown ? [] : types)],
    getDeviceOrders(),
    readUsualOrder(),
  )
  const switchView = (isNowGrid: boolean) => {
    userPreferencesService.setPreference(gridKey, isNowGrid)
    setIsGrid(isNowGrid)
  }
  const act = (action: string, rows: readonly ListedDevice[]) => void actOn(action, rows, selection)

  const name = t('DEVICES.DIRECTORY.DISPLAYS_TITLE', 'Displays')
  const shared = {
    ...list,
    onSortChange: (sortBy: string) => {
      userPreferencesService.setPreference(sortKey, sortBy)
      list.onSortChange(sortBy)
    },
    ref: api,
    selection,
    'aria-label': name,
    paging: { type: 'virtual' as const, itemsPerPage: 60 },
    noSearchResultsImage: 'images/smcta/no-search-results.svg',
    emptyState: <NoDevices place={place} onAdd={onAdd} />,
    retrieveItemsAsync: (criteria: ListCriteria) =>
      deviceListHelper
        .getDevices(criteria, place)
        .map(({ items, size }) => ({ size, items: items.map((device) => toDeviceRow(device)) })),
    onDataLoad: (_: unknown, count: number) => setFound(count),
    onItemClick: ({ record }: ListedDevice) => openDevice(record),
  }
  return (
    <ScreenCaptures>
      <ListBar
        {...bar}
        aria-label={name}
        onChange={(query) => {
          if (query.sortBy) userPreferencesService.setPreference(sortKey, query.sortBy)
          bar.onChange(query)
        }}
        searchPlaceholder={t('DEVICES.DIRECTORY.SEARCH', 'Name or place')}
        locationFilter={locationFilter}
        totalItems={total}
        totalFilteredItems={found}
      >
        {children}
        <ViewSwitch isGrid={isGrid} onChange={switchView} />
      </ListBar>
      {isGrid ? (
        <ItemGrid
          {...shared}
          itemTemplate={drawCard}
          itemWidth={160}
          checkBox="onhover"
          onContextMenuClick={(action, row) => act(action, [row])}
        />
      ) : (
        <ItemTable
          {...shared}
          columns={getDeviceColumns()}
          checkBox="always"
          selectAll="all"
          showHeader
          sortable
          onActionMenuItemClick={(row, action) => act(action, [row])}
        />
      )}
      <ChosenBar selection={selection} onAction={act} />
    </ScreenCaptures>
  )
}

const drawCard = ({ item }: { item: ListedDevice }) => <DvcDeviceCard model={item.record} />

/** By itself, so that the list isn't drawn again with every tick. */
const ChosenBar = observer(function ChosenBar({
  selection,
  onAction,
}: {
  selection: ListSelection<ListedDevice>
  onAction(action: string, rows: readonly ListedDevice[]): void
}) {
  const entries = getDeviceMenu(selection.getItems().map(({ record }) => record))
  return (
    <BatchBar
      selection={selection}
      entries={entries.filter(({ value }) => value !== 'preview')}
      onAction={(rows, action) => onAction(action, rows)}
    />
  )
})

/** Displays that couldn't be changed stay ticked, for another try. */
async function actOn(
  action: string,
  rows: readonly ListedDevice[],
  selection: ListSelection<ListedDevice>,
): Promise<void> {
  const entry = getDeviceMenu(rows.map(({ record }) => record)).find(({ value }) => value === action)
  if (!entry) return
  const unchanged = await actOnDevices(
    entry.value,
    rows.map(({ record }) => record),
  )
  selection.tick(
    rows.filter(({ id }) => !unchanged.includes(id)),
    false,
  )
}

function NoDevices({ place: { groupId, networkId }, onAdd }: Pick<Props, 'place' | 'onAdd'>) {
  const text = groupId
    ? t('DEVICES.EMPTY.GROUP', 'No display is in this group yet.')
    : networkId === 'all'
      ? t('DEVICES.EMPTY.ALL', 'Hang one up, and register it with the code that it shows.')
      : t('DEVICES.EMPTY.LOCATION', 'Displays at locations below this one are not listed here.')
  return (
    <EmptyState
      imageSrc="images/smcta/no-devices.svg"
      title={t('DEVICES.EMPTY.TITLE', 'No displays here yet')}
      text={text}
      buttonText={t('DEVICES.REGISTRATION.TITLE', 'Add display')}
      onButtonClick={onAdd}
    />
  )
}

const openDevice = ({ id, name }: Device) => void routerService.navigate('devices.edit', { id, name })

/** Hears of displays that came, went or changed. */
function useDeviceEvents(onEvent: (event: DeviceEvent) => void): void {
  const report = useEffectEvent(onEvent)
  useEffect(
    () =>
      deviceUIService.subscribe((event) => {
        if (event.state === 'success') report(event)
      }),
    [],
  )
}

const gridKey = 'device.devicelist.gridView'
const sortKey = 'device.devicelist.sort'
const readUsualOrder = (): string => {
  const stored = userPreferencesService.getPreference(sortKey)
  return typeof stored === 'string' && stored ? stored : 'name'
}
