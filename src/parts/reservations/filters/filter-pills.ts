import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { temperatureReadingString } from '~/data/sensors/temperature'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { isDeepEqual } from '~/platform/equality'
import { joinEnds, listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { getLightingItems, getStatusItems, getSubTypeItems, getTypeItems, labelOf } from './filter-choices'

export type FilterField = keyof WorkspaceFilters

/** One filter that is set, in few words. */
export interface FilterPill<Id = FilterField | FilterField[]> {
  /** What it stands for in the filters, to be reset with it. */
  id: Id
  icon: string
  label: string
  /** In full, where the label is shortened. */
  tooltip?: string
}

/** A pill for each filter that differs from the defaults. Those for zones have to be read first. */
export function listPills(filters: WorkspaceFilters, defaults: WorkspaceFilters): FilterPill[] {
  const isSet = (field: FilterField) => !isDeepEqual(filters[field] ?? null, defaults[field] ?? null)
  const { status, type, subType, minCapacity, floorSource, floor, facilities, recurrence } = filters
  const pills: (FilterPill | false | undefined)[] = [
    isSet('status') && { id: 'status', icon: 'icon-circle', label: labelOf(getStatusItems(), status) },
    isSet('type') && { id: 'type', icon: 'icon-room', label: labelOf(getTypeItems(), type) },
    isSet('subType') && { id: 'subType', icon: 'icon-room', label: labelOf(getSubTypeItems(type), subType) },
    isSet('floor') && floor !== null
      ? { id: 'floor', icon: 'icon-floor', label: floorSource?.name ?? t('COMMON.LABELS.FLOOR', 'Floor') }
      : undefined,
    isSet('minCapacity') && {
      id: 'minCapacity',
      icon: 'icon-users',
      label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.FROM_SEATS', '{{number | one: # seat | other: # seats}} or more', {
        number: minCapacity ?? 1,
      }),
    },
    describeTemperature(filters),
    isSet('lightStates') && {
      id: 'lightStates',
      icon: 'icon-iot-light',
      label: labelOf(getLightingItems(), filters.lightStates),
    },
    facilities.length > 0 && { id: 'facilities', icon: 'icon-facilities-filter', ...shorten(facilities) },
    isSet('showAttendees') && {
      id: 'showAttendees',
      icon: 'icon-users',
      label: filters.showAttendees
        ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.WITH_COLLEAGUES', 'With colleagues')
        : t('EMPLOYEEAPP.RESERVATIONS.LABELS.WITHOUT_COLLEAGUES', 'Without colleagues'),
    },
    isSet('recurrence') && recurrence
      ? { id: 'recurrence', icon: 'icon-repeat', label: browseReservationUIService.getRecurrenceLabel(recurrence) }
      : undefined,
  ]
  return pills.filter((pill) => pill !== undefined && pill !== false)
}

/** The first name and how many more there are. */
export function shorten(names: readonly string[]): Pick<FilterPill, 'label' | 'tooltip'> {
  const [first = '', ...others] = names
  return others.length > 0 ? { label: `${first} +${others.length}`, tooltip: listFacts(names) } : { label: first }
}

function describeTemperature({ minTemperature, maxTemperature }: WorkspaceFilters): FilterPill | undefined {
  if (!minTemperature && !maxTemperature) return undefined
  const unit = userPreferenceHelper.getTemperatureUnitPreference().value
  const write = (reading: number | null) =>
    reading ? temperatureReadingString(reading, unit) : t('COMMON.LABELS.ANY', 'Any')
  return {
    id: ['minTemperature', 'maxTemperature'],
    icon: 'icon-iot-temperature',
    label: joinEnds(write(minTemperature), write(maxTemperature)),
  }
}
