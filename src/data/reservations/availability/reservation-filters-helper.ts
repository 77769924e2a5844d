import type { CalendarDateTime } from '@internationalized/date'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isDeepEqual } from '~/platform/equality'
import { routerService } from '~/platform/router/router'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import {
  getBuildingResourceTypeFilters,
  getReservableResourceTypeFilters,
  getResourceTypeFilters,
} from '../places/resource-types'
import { reservationSettings } from '../settings/reservation-settings'
import {
  convertFilterValueToArray,
  convertGetReservablesCriteriaToPostCritertia,
  getReservablesCriteriaFilters,
  getReservablesCriteriaFiltersPost,
} from './reservable-search'
import { type EventFilters, type ImportantFilters, type WorkspaceFilters, importantFields } from './workspace-filters'

const { Duration, DurationType } = ReservationEnums

/** How searches for places are narrowed. */
export const reservationFiltersHelper = {
  getResourceTypeFilters,
  getReservableResourceTypeFilters,
  getBuildingResourceTypeFilters,
  getReservablesCriteriaFilters,
  getReservablesCriteriaFiltersPost,
  convertGetReservablesCriteriaToPostCritertia,
  convertFilterValueToArray,

  /** From the next half hour on, for as long as people usually book. */
  getDefaultWorkspaceFilters: (): WorkspaceFilters => ({
    location: null,
    floor: null,
    startDate: nextHalfHour(),
    duration: defaultDuration(),
    status: 'all',
    type: 'all',
    subType: 'all',
    minCapacity: 1,
    minTemperature: null,
    maxTemperature: null,
    lightStates: 'all',
    facilities: [],
    showAttendees: Boolean(userPreferencesService.getPreference(showColleaguesPreference)),
    zone: null,
    zones: [],
  }),

  updateFiltersToIncludeNonReservable: (filters: WorkspaceFilters): WorkspaceFilters => ({
    ...filters,
    isReservable: 'true,false',
  }),

  getDefaultEventFilters: (): EventFilters => ({ status: 'all', startDate: null, endDate: null, location: null }),

  getImportantFilters(filters?: Partial<WorkspaceFilters> | null): ImportantFilters {
    const entries = importantFields.map((name) => [name, filters?.[name] ?? null])
    return Object.fromEntries(entries)
  },

  /** The fields that aren't as in the other record. */
  getFilterDifference<Filters extends object>(filters: Filters, defaultFilters: Partial<Filters>): Partial<Filters> {
    const isChanged = ([name, value]: [string, unknown]) =>
      !isDeepEqual(value ?? null, Reflect.get(defaultFilters, name) ?? null)
    return Object.fromEntries(Object.entries(filters).filter(isChanged)) as Partial<Filters>
  },

  getFilterCount: <Filters extends object>(filters: Filters, defaultFilters: Partial<Filters>): number =>
    Object.keys(reservationFiltersHelper.getFilterDifference(filters, defaultFilters)).length,

  /** Makes them the whole query of the address, so that it can be shared. The screen stays, and "back" leads past it. */
  updateFilterQueryString(filters: Partial<WorkspaceFilters>): void {
    const { startDate, timeZone, zone, zones, facilities } = filters
    const values = {
      buildingid: filters.location?.id,
      floorid: filters.floor,
      zoneid: zone === 'all' ? undefined : zone,
      zones: zones?.join(','),
      start: startDate && toInstant(startDate, timeZone ?? undefined).toISOString(),
      duration: filters.duration,
      status: filters.status,
      type: filters.type,
      subtype: filters.subType,
      capacity: filters.minCapacity,
      minTemperature: filters.minTemperature,
      maxTemperature: filters.maxTemperature,
      lightStates: filters.lightStates,
      facilities: facilities?.join(','),
    }
    const lists: Record<string, unknown> = { zones, facilities }
    // A list that was emptied is written too: it says that none is wanted.
    const written = Object.entries(values).flatMap(([name, value]) =>
      value || lists[name] ? [[name, String(value)] as const] : [],
    )
    routerService.replaceQuery(Object.fromEntries(written))
  },
}

const showColleaguesPreference = 'browse.reservations.workspaces.showColleagues'
/** Apart from the other, whose "no" may only mean that nobody has been asked. */
const hideColleaguesPreference = 'browse.reservations.workspaces.hideColleagues'

/** Whoever looks at a whole building wants to see who is there, unless they have said otherwise. */
export const showsColleaguesOnPlans = (): boolean => !userPreferencesService.getPreference(hideColleaguesPreference)

/** Only what people have changed themselves: a search for a room begins without colleagues, and has no switch for them. */
export function keepColleaguesChoice(before: WorkspaceFilters, { showAttendees }: WorkspaceFilters): void {
  if (showAttendees === before.showAttendees) return
  userPreferencesService.setPreference(showColleaguesPreference, showAttendees)
  userPreferencesService.setPreference(hideColleaguesPreference, !showAttendees)
}

/** On the clock of the place, which the device's own may be half an hour off. */
export function nextHalfHour(timeZone?: string): CalendarDateTime {
  const now = toWallClock(Date.now(), timeZone)
  const begun = now.set({ minute: now.minute - (now.minute % 30), second: 0, millisecond: 0 })
  return begun.compare(now) === 0 ? begun : begun.add({ minutes: 30 })
}

function defaultDuration(): WorkspaceFilters['duration'] {
  const { defaultWorkspaceReservationDuration: minutes = 30, reservationDurationType } =
    reservationSettings.getReservationConfiguration() ?? {}
  if (reservationDurationType === DurationType.OfficeHours) return Duration.OfficeHours
  return minutes === Duration.OneDay ? Duration.AllDay : minutes || 30
}
