import { useRef } from 'react'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import type { IotDevice } from '~/data/sensors/sensor'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { allLocationsId } from '~/parts/locations/arrange-networks'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { createFailureMessage } from '~/platform/toasts'
import * as cells from '../places/place-columns.css'
import { toLocationId } from '~/parts/locations/location-id'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { readableName } from '~/platform/texts/names'
import { deleteIotDevices } from './delete-iot-devices'
import { HandedOverDevice } from './handed-over-device'
import { NothingInLocation } from './nothing-in-location'

/** What people can switch at places, or what counts them there. Its maker's own page leads here with a new one. */
export default function ReservationIotDevices() {
  const table = useRef<TableApi<DeviceRow>>(null)
  const { networkId, locationFilter } = useLocationFilter({ clears: ['search'], hasAll: true })
  const { bar, list } = useListQuery('reservations.settings.iot-devices', [], getOrders())

  const reload = () => void table.current?.reloadData()
  const edit = async (item: IotDevice) => {
    const component = 'reservationIotDevicesModal'
    if (await modalService.ask({ component, size: 'reservation-iot-devices', resolve: { item } })) reload()
  }
  const remove = async (rows: readonly DeviceRow[]) => {
    if (!(await deleteIotDevices(rows.map(({ device }) => device)))) return
    table.current?.toggleCheckAll(false)
    reload()
  }
  return (
    <>
      <HandedOverDevice onRegistered={reload} />
      <ListBar
        {...bar}
        searchPlaceholder={t('RESERVATIONS.DEVICES.SEARCH', 'Id of a device')}
        locationFilter={locationFilter}
      />
      <ItemTable
        {...list}
        key={networkId}
        ref={table}
        aria-label={t('RESERVATIONS.SETTINGS.DEVICES', 'IoT devices')}
        columns={getColumns()}
        showHeader
        sortable
        checkBox="onhover"
        selectAll="all"
        paging={{ type: 'virtual', itemsPerPage: 20 }}
        retrieveItemsAsync={(criteria) =>
          reservationIotApiService
            .getIotDevices(toCriteria(criteria, networkId))
            .map(({ items, size }) => ({ items: items.map(toRow), size }))
        }
        onDataLoad={notRead.clear}
        onDataFailure={() => notRead.show(t('RESERVATIONS.DEVICES.NOT_READ', 'Error getting IoT Devices'))}
        noSearchResultsImage="images/iot/no-results-found-color.svg"
        emptyState={
          <NothingInLocation
            isEverywhere={networkId === allLocationsId}
            title={t('RESERVATIONS.DEVICES.EMPTY', 'No devices here yet')}
            text={t(
              'RESERVATIONS.DEVICES.EMPTY_TEXT',
              'Lamps, blinds or cameras are handed over by the page of their maker. Follow its link to register one.',
            )}
          />
        }
        onItemClick={({ device }) => void edit(device)}
        actionMenus={[{ items: [editAction(), deleteAction()] }]}
        onActionMenuItemClick={(row, action) => void (action === 'edit' ? edit(row.device) : remove([row]))}
        groupActionMenus={[{ items: [deleteAction()] }]}
        onGroupActionMenuItemClick={(rows) => void remove(rows)}
      />
    </>
  )
}

const notRead = createFailureMessage()

interface DeviceRow {
  id: string
  name: string
  device: IotDevice
}

const toRow = (device: IotDevice): DeviceRow => ({ id: device.id, name: device.providerDeviceId, device })

/** The server looks for words under a name of its own. */
const toCriteria = ({ keywords, ...criteria }: Criteria, networkId: string): Criteria =>
  criteriaHelper.withFilters(criteria, {
    locationids: toLocationId(networkId),
    includesublocations: networkId === allLocationsId || undefined,
    keywords: keywords || undefined,
  })

const getOrders = () => [
  { value: 'providerDeviceId', label: t('RESERVATIONS.DEVICES.BY_ID', 'Id, A to Z') },
  { value: '-providerDeviceId', label: t('RESERVATIONS.DEVICES.BY_ID_REVERSED', 'Id, Z to A') },
]

const getColumns = (): TableColumn<DeviceRow>[] => [
  {
    name: 'providerDeviceId',
    label: t('RESERVATIONS.DEVICES.ID', 'IoT Device Id'),
    template: ({ item: { device } }) => (
      <span className={cells.lines}>
        <bdi className={cells.name}>{device.providerDeviceId}</bdi>
        <bdi className={cells.note}>{device.selectedFeatures?.map(({ label }) => label).join(', ')}</bdi>
      </span>
    ),
  },
  {
    name: 'resource',
    label: t('RESERVATIONS.DEVICES.RESOURCE', 'Resource'),
    sortable: false,
    width: '2fr',
    template: ({ item: { device } }) => <Place place={device.resource} />,
  },
]

function Place({ place }: { place: IotDevice['resource'] }) {
  if (!place) return t('RESERVATIONS.DEVICES.NO_RESOURCE', 'No Resource Assigned')
  return (
    <span className={cells.lines}>
      <bdi className={cells.fact}>{readableName(place.name)}</bdi>
      <bdi className={cells.note}>{[place.floorName, place.networkName].filter(Boolean).join(', ')}</bdi>
    </span>
  )
}
