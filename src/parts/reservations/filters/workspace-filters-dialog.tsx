import { useState } from 'react'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import {
  keepColleaguesChoice,
  reservationFiltersHelper as helper,
} from '~/data/reservations/availability/reservation-filters-helper'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { importantFields, type WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { NumberField } from '~/kit/fields/number-field'
import { RadioGroup } from '~/kit/fields/radio-group'
import { MultiSelect, Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { FiltersFooter } from '~/parts/records/filters-footer'
import type { DialogProps } from '~/platform/dialogs'
import { deepCopy } from '~/platform/records'
import { isReservationReservableRecurrencePostAvailable } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'
import { getLightingItems, getStatusItems, getSubTypeItems, getTypeItems } from './filter-choices'
import { FloorFilters } from './floor-filters'
import { SeriesEditor } from './series-editor'
import { TemperatureFields } from './temperature-fields'

/** Narrows a search for places. The caller's filters stay as they are until people apply the new ones. */
export default function WorkspaceFiltersDialog({
  resolve,
  close,
  dismiss,
}: DialogProps<'reservationWorkspaceFiltersModal'>) {
  const { defaultFilters, options = {} } = resolve.model
  const [filters, setFilters] = useState(() => withDefaults(deepCopy(resolve.model.filters), defaultFilters))
  const set = (changes: Partial<WorkspaceFilters>) => setFilters((before) => ({ ...before, ...changes }))

  const buildingId = filters.location?.id
  const inBuilding = buildingId ? [{ key: 'locationid', value: buildingId }] : []
  const { result: types, hasFailed } = useLoaded(() => resourceClient.getReservableTypes({ filters: inBuilding }))
  const isLoading = !types && !hasFailed
  const { result: facilities } = useLoaded(() =>
    resourceClient.getReservableResourceFacilities({ limit: 100, filters: inBuilding }),
  )
  const subTypes = getSubTypeItems(filters.type, types?.items)
  const facilityNames = new Set([...filters.facilities, ...(facilities?.items.map(({ name }) => name) ?? [])])

  const apply = () => {
    keepColleaguesChoice(resolve.model.filters, filters)
    const [chosen, usual] = [filters, defaultFilters].map(helper.getImportantFilters)
    close({ filters, filterCount: chosen && usual ? helper.getFilterCount(chosen, usual) : 0 })
  }
  const [resets, setResets] = useState(0)
  const reset = () => {
    set(pickImportant(defaultFilters))
    setResets(resets + 1)
  }

  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHICH_PLACES', 'Which places?')}</ModalHeader>
      <ModalBody className={widerStack}>
        <RadioGroup
          label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.AVAILABILITY', 'At that time')}
          options={getStatusItems()}
          value={filters.status}
          onChange={(status) => set({ status })}
        />
        <Select
          label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.TYPE', 'Kind')}
          options={getTypeItems(types?.items)}
          disabled={isLoading}
          value={filters.type}
          onChange={(type) => set({ type, subType: 'all' })}
        />
        {subTypes.length > 1 && (
          <Select
            label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.SUB_TYPE', 'More precisely')}
            options={subTypes}
            disabled={isLoading}
            value={filters.subType}
            onChange={(subType) => set({ subType })}
          />
        )}
        {buildingId && <FloorFilters buildingId={buildingId} filters={filters} onChange={set} />}
        <NumberField
          label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.MIN_CAPACITY', 'Seats, at least')}
          min={1}
          value={filters.minCapacity}
          onChange={(minCapacity) => set({ minCapacity: minCapacity ?? defaultFilters.minCapacity })}
        />
        {facilityNames.size > 0 && (
          <MultiSelect
            label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.FACILITIES', 'With')}
            placeholder={t('EMPLOYEEAPP.RESERVATIONS.LABELS.ANY_FACILITIES', 'A screen, a whiteboard …')}
            options={[...facilityNames].map((name) => ({ value: name, label: name }))}
            value={filters.facilities}
            onChange={(chosen) => set({ facilities: chosen })}
          />
        )}
        {options.showSensors && browseReservationUIService.isSurfaceSensorInformationEnabled() && (
          <>
            <TemperatureFields
              unit={userPreferenceHelper.getTemperatureUnitPreference().value}
              filters={filters}
              onChange={set}
            />
            <Select
              label={t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.LABELS.CURRENT_LIGHT', 'Light now')}
              options={getLightingItems()}
              value={filters.lightStates}
              onChange={(lightStates) => set({ lightStates })}
            />
          </>
        )}
        {!options.hideRecurrence && maySearchSeries() && (
          <SeriesEditor
            key={resets}
            buildingId={buildingId}
            startDate={filters.startDate}
            timeZone={filters.timeZone ?? undefined}
            model={filters.recurrence}
            onChange={(recurrence) => set({ recurrence })}
          />
        )}
        {!options.hideShowColleagues && mayShowColleagues() && (
          <Switch
            label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.SHOW_COLLEAGUES', 'Show who has booked')}
            checked={filters.showAttendees}
            onChange={(showAttendees) => set({ showAttendees })}
          />
        )}
      </ModalBody>
      <FiltersFooter onReset={reset} onCancel={() => dismiss('cancel')} onShow={apply} />
    </>
  )
}

/** What is empty is as usual: a smallest capacity of 0 says nothing. */
function withDefaults(filters: WorkspaceFilters, defaults: WorkspaceFilters): WorkspaceFilters {
  return {
    ...filters,
    type: filters.type || defaults.type,
    status: filters.status || defaults.status,
    minCapacity: filters.minCapacity || defaults.minCapacity,
    minTemperature: filters.minTemperature || defaults.minTemperature,
    maxTemperature: filters.maxTemperature || defaults.maxTemperature,
    lightStates: filters.lightStates || defaults.lightStates,
  }
}

const pickImportant = (defaults: WorkspaceFilters): Partial<WorkspaceFilters> => ({
  ...Object.fromEntries(importantFields.map((name) => [name, defaults[name] ?? null])),
  floorSource: null,
})

const maySearchSeries = () =>
  Boolean(browseReservationUIService.getReservationConfiguration()?.isRecurrenceEventEnabled) &&
  isReservationReservableRecurrencePostAvailable()

/** Where all bookings are private, nobody sees who has booked. */
const mayShowColleagues = () =>
  browseReservationUIService.getReservationConfiguration()?.defaultSensitivity !== 'AlwaysPrivate'
