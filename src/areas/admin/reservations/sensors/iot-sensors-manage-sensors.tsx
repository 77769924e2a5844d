import { Download, FileInput, ListChecks, Plus } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import type { SensorDevice } from '~/data/sensors/sensor'
import { Button } from '~/kit/buttons/button'
import { PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { type ListFilter, ListBar } from '~/kit/lists/bar/list-bar'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditorAction } from '~/parts/editing/editor-page'
import { PageMenu } from '~/parts/editing/page-menu'
import { allLocationsId } from '~/parts/locations/arrange-networks'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { onComingBack } from '~/platform/browser/coming-back'
import { modalService } from '~/platform/dialogs'
import { type Criteria, criteriaHelper, largestPage } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { createFailureMessage } from '~/platform/toasts'
import { NothingInLocation } from '../devices/nothing-in-location'
import { toLocationId } from '~/parts/locations/location-id'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { deleteSensors } from './delete-sensors'
import { downloadSensorSample } from './import/download-sample'
import { getSensorColumns, type SensorRow, toSensorRow } from './sensor-columns'

/** The sensors of a location. People register them here, singly or from a workbook. */
export default function IotSensorsManageSensors() {
  const table = useRef<TableApi<SensorRow>>(null)
  const { networkId, locationFilter } = useLocationFilter({ clears: ['search', 'driverid'], hasAll: true })
  const locationId = toLocationId(networkId)
  const { bar, list } = useListQuery(
    'reservations.settings.iot-sensors.sensors',
    [useDriverFilter()],
    getSensorOrders(),
  )
  const hasHeader = useMediaQuery(mediaQueries.tabletLandscape)

  const reload = () => void table.current?.reloadData()
  // Sensors go on reporting while people are elsewhere.
  useEffect(() => onComingBack(() => void table.current?.reloadData()), [])
  const register = async () => {
    const component = 'reservationIotSensorsAddModal'
    const context = { locationId }
    if (await modalService.ask({ component, size: 'reservation-iot-devices', resolve: { context } })) reload()
  }
  const importMany = async () => {
    const component = 'iotSensorsImportSensors'
    const context = { locationId, onImportSuccess: reload }
    if (await modalService.ask({ component, size: 'import-sensors', resolve: { context } })) reload()
  }
  const edit = async (sensors: readonly SensorDevice[]) => {
    const [model, another] = sensors
    if (!model) return
    const size = 'reservation-iot-devices'
    const isSaved = another
      ? await modalService.ask({
          component: 'reservationIotSensorsBatchEditModal',
          size,
          resolve: { context: { locationId, sensors } },
        })
      : await modalService.ask({
          component: 'reservationIotSensorsEditModal',
          size,
          resolve: { context: { locationId, model } },
        })
    if (isSaved) reload()
    if (isSaved && another) table.current?.toggleCheckAll(false)
  }
  const act = async (action: string, rows: readonly SensorRow[]) => {
    const sensors = rows.map(({ sensor }) => sensor)
    if (action === 'all') return table.current?.toggleCheckAll(true)
    if (action === 'edit') return edit(sensors)
    if (!(await deleteSensors(sensors))) return
    table.current?.toggleCheckAll(false)
    reload()
  }
  return (
    <>
      <EditorAction>
        <MoreActions onImport={() => void importMany()} />
        <PageAction icon={Plus} onClick={() => void register()}>
          {t('RESERVATIONS.SENSORS.REGISTER', 'Register sensor')}
        </PageAction>
      </EditorAction>
      <ListBar
        {...bar}
        searchPlaceholder={t('RESERVATIONS.SENSORS.SEARCH', 'Name or identifier')}
        locationFilter={locationFilter}
      />
      <ItemTable
        {...list}
        key={networkId}
        ref={table}
        aria-label={t('RESERVATIONS.SENSORS.TITLE', 'IoT Sensors')}
        columns={getSensorColumns()}
        showHeader
        sortable
        checkBox="onhover"
        selectAll="all"
        paging={{ type: 'virtual', itemsPerPage: 40 }}
        retrieveItemsAsync={(criteria) =>
          reservationIotApiService.sensors
            .getIotSensorDevices(toCriteria(criteria, networkId))
            .map(({ items, size }) => ({ items: items.map(toSensorRow), size }))
        }
        onDataLoad={notRead.clear}
        onDataFailure={() => notRead.show(t('RESERVATIONS.DEVICES.NOT_READ', 'Error getting IoT Devices'))}
        noSearchResultsImage="images/iot/no-results-found-color.svg"
        emptyState={
          <NothingInLocation
            isEverywhere={networkId === allLocationsId}
            title={t('RESERVATIONS.SENSORS.EMPTY', 'No sensors here yet')}
            text={t('RESERVATIONS.SENSORS.EMPTY_TEXT', 'Sensors tell people how warm, bright or quiet a place is.')}
          >
            <Button icon={Plus} onClick={() => void register()}>
              {t('RESERVATIONS.SENSORS.REGISTER', 'Register sensor')}
            </Button>
          </NothingInLocation>
        }
        onItemClick={({ sensor }) => void edit([sensor])}
        actionMenus={[{ items: [editAction(), deleteAction()] }]}
        onActionMenuItemClick={(row, action) => void act(action, [row])}
        groupActionMenus={[{ items: [editAction(), deleteAction(), ...(hasHeader ? [] : [selectAllAction()])] }]}
        onGroupActionMenuItemClick={(rows, action) => void act(action, rows)}
      />
    </>
  )
}

const notRead = createFailureMessage()

const toCriteria = (criteria: Criteria, networkId: string): Criteria =>
  criteriaHelper.withFilters(criteria, {
    // With its location, place and driver.
    includesourceobjects: true,
    locationid: toLocationId(networkId),
    includesublocations: networkId === allLocationsId || undefined,
  })

/** People can find a sensor without it, so nobody is told when the drivers can't be read. */
function useDriverFilter(): ListFilter<'driverid'> {
  const { result } = useLoaded(() =>
    reservationIotApiService.sensors.getIotSensorDrivers({ limit: largestPage, sortBy: 'name' }),
  )
  const all = { value: 'all', label: t('RESERVATIONS.SENSORS.ALL_DRIVERS', 'All drivers') }
  const drivers = result?.items.map(({ id, name }) => ({ value: id, label: name })) ?? []
  return {
    name: 'driverid',
    label: t('RESERVATIONS.SENSORS.DRIVER', 'Driver'),
    items: drivers.length > 0 ? [all, ...drivers] : [],
  }
}

const getSensorOrders = () => [
  { value: 'name', label: t('COMMON.ORDERS.NAME', 'Name, A to Z') },
  { value: '-name', label: t('COMMON.ORDERS.NAME_REVERSED', 'Name, Z to A') },
  { value: '-lastEvent', label: t('RESERVATIONS.SENSORS.REPORTED_LAST', 'Reported last') },
  { value: 'lastEvent', label: t('RESERVATIONS.SENSORS.SILENT_LONGEST', 'Silent for longest') },
]

/** Cards have no header with a box for all of them. */
const selectAllAction = () => ({
  value: 'all',
  label: t('COMMON.ACTIONS.SELECT_ALL', 'Select all'),
  icon: ListChecks,
})

function MoreActions({ onImport }: { onImport(): void }) {
  return (
    <PageMenu
      items={[
        {
          value: 'import',
          label: t('RESERVATIONS.SENSORS.IMPORT', 'Import from a workbook'),
          icon: FileInput,
        },
        {
          value: 'download-template',
          label: t('RESERVATIONS.SENSORS.SAMPLE', 'Download a workbook to fill in'),
          icon: Download,
        },
      ]}
      onAction={(action) => (action === 'import' ? onImport() : void downloadSensorSample())}
    />
  )
}
