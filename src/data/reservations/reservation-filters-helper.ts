import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isPoiResourceReservable } from '~/platform/session/platform-version'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { browseReservationUIService } from './reservation-ui-service'

/** Which places somebody looks for, and when. */
export interface WorkspaceFilters {
  /** A building. */
  location: { id: string; name?: string } | null
  floor: string | null
  startDate: Date
  /** In minutes, or one of the words of `Duration`. */
  duration: number | string
  status: 'all' | 'available' | 'unavailable'
  /** "all", or a kind in small letters, such as "room". */
  type: string
  subType: string
  minCapacity: number
  /** In degrees Celsius, by the places' own sensors. */
  minTemperature: number | null
  maxTemperature: number | null
  lightStates: string
  facilities: string[]
  /** Also shows who has booked. */
  showAttendees: boolean
  zone: string | null
  zones: string[]
  /** The floor that a map opens on. */
  defaultFloorId?: string
  /** "true,false" also finds places that nobody can book. */
  isReservable?: string
}

const { ResourceType, Duration, DurationType } = ReservationEnums
const { Room, Space, Poi } = ResourceType

/** How searches for places are narrowed. */
export const reservationFiltersHelper = {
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
    showAttendees: Boolean(userPreferencesService.getPreference('browse.reservations.workspaces.showColleagues')),
    zone: null,
    zones: [],
  }),

  updateFiltersToIncludeNonReservable: (filters: WorkspaceFilters): WorkspaceFilters => ({
    ...filters,
    isReservable: 'true,false',
  }),

  /** The kinds of places at which people work, for a "types" filter. */
  getResourceTypeFilters: (): string =>
    [Room, Space, ...(isPoiResourceReservable() ? [Poi] : [])].join(',').toLowerCase(),
}

function nextHalfHour(): Date {
  const now = new Date()
  const minutes = now.getMinutes() + (now.getSeconds() || now.getMilliseconds() ? 1 : 0)
  const next = new Date(now)
  next.setMinutes(Math.ceil(minutes / 30) * 30, 0, 0)
  return next
}

function defaultDuration(): WorkspaceFilters['duration'] {
  const { defaultWorkspaceReservationDuration: minutes = 30, reservationDurationType } =
    browseReservationUIService.getReservationConfiguration() ?? {}
  if (reservationDurationType === DurationType.OfficeHours) return Duration.OfficeHours
  return minutes === Duration.OneDay ? Duration.AllDay : minutes
}
