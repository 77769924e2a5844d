import { observable } from 'mobx'
import type { AvailabilityResult } from '~/data/reservations/availability/place-availability'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import type { ServerAttendee } from '~/data/reservations/bookings/attendee'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import {
  externalReservationMapper,
  type ExternalAttendee,
} from '~/data/reservations/outside-calendars/external-reservation-mapper'
import type { Resource } from '~/data/reservations/places/resource'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { SystemEnums } from '~/platform/enums/system-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { HostAttendee, HostMeeting, HostOrganizer, LocationEntry } from './host-messages'

const { AttendanceType, AttendeeUserType, ResourceType } = ReservationEnums

/** The one record that all views beside a calendar read. Only the functions in this folder change it. */
export type Meeting = ReturnType<typeof createMeeting>

/** A room, a desk or a building where the meeting is. */
export interface MeetingPlace {
  /** Or "external", for rooms that aren't ours. */
  id: string
  /** "failed" when nobody can say yet whose it is. */
  standing: 'reading' | 'known' | 'failed'
  /** Missing for rooms that aren't ours. */
  resource?: Resource | ReservableResource
  /** What the calendar calls it. Missing for what was chosen here. */
  entry?: LocationEntry
}

/** How somebody comes, as it was chosen here and isn't stored yet. */
export type AttendanceChoice = Pick<ServerAttendee, (typeof attendanceFields)[number]>

export const attendanceFields = [
  'attendanceType',
  'externalType',
  'firstName',
  'lastName',
  'externalSubType',
  'externalId',
] as const satisfies readonly (keyof ServerAttendee)[]

export function createMeeting() {
  return observable(
    {
      /** "unreachable" beside a page that the configuration doesn't list: nothing can be said there. */
      standing: 'reading' as 'reading' | 'read' | 'failed' | 'unreachable',
      /** Why something has changed by itself, or wasn't taken. Goes with the next choice. */
      notice: '',

      // What the calendar has settled.
      /** Everything as it was read last. What it has reported since stands in the fields below. */
      host: undefined as HostMeeting | undefined,
      time: undefined as WorkspaceFilters | undefined,
      organizer: undefined as HostOrganizer | undefined,
      places: [] as readonly MeetingPlace[],
      /** Where it is besides, in people's own words. */
      typedPlaces: [] as readonly string[],
      /** As the calendar lists them, which may be with their rooms. `attendees` are the people. */
      invited: [] as readonly HostAttendee[],
      /** The addresses of all rooms that the meeting has, or had a moment ago. */
      rooms: new Set() as ReadonlySet<string>,

      // What the server knows.
      /** The booking that it has made of the meeting. */
      event: undefined as ReservationEvent | undefined,
      /** Who people are and how they come, by `keyOf`. */
      known: new Map() as ReadonlyMap<string, ExternalAttendee>,
      storedPurpose: undefined as string | undefined,
      /** How the place on show stands; missing while that's being found out. */
      availability: undefined as AvailabilityResult | undefined,
      hasCheckFailed: false,

      // What was chosen here, until it's stored.
      choices: new Map() as ReadonlyMap<string, AttendanceChoice>,
      chosenPurpose: undefined as string | undefined,
      /** It isn't known how people come, or what was chosen isn't stored. `updateExternalReservationData` tries again. */
      havePeopleFailed: false,

      /** What the server calls the meeting. Missing until it has been saved in the calendar. */
      get iCalUId(): string | undefined {
        return this.host?.commonId ?? this.host?.parentCommonId
      },
      /** The place on show. Others of the meeting stay in it. */
      get place(): MeetingPlace | undefined {
        const { places } = this
        return (
          places.find(({ resource }) => resource) ?? places.find(({ standing }) => standing !== 'known') ?? places[0]
        )
      },
      /** With the meeting's own booking left out, so that it's never in the way. For all that looks for places. */
      get filters(): WorkspaceFilters | undefined {
        const { time, excludeEventId, excludeReservationId } = this
        return time && excludeEventId ? { ...time, excludeEventId, excludeReservationId } : time
      },
      // Apart, so that nobody searches again because something else about the booking has changed.
      get excludeEventId(): string | undefined {
        return this.event?.id
      },
      get excludeReservationId(): string | undefined {
        return this.event?.reservationId
      },
      /** The booking has yet to follow to the meeting's places. */
      get eventStillSyncing(): boolean {
        if (!this.event || this.places.some(({ standing }) => standing !== 'known')) return false
        const { resource, resources } = this.event
        const booked = new Set(resources.length > 0 ? resources.map(({ id }) => id) : resource ? [resource.id] : [])
        const wanted = this.places.flatMap(({ resource }) => resource?.id ?? [])
        return wanted.length !== booked.size || wanted.some((id) => !booked.has(id))
      },
      get isBuilding(): boolean {
        return this.place?.resource?.type === ResourceType.Building
      },
      get canRemovePlace(): boolean {
        return !this.host?.capabilities.includes(SystemEnums.PluginCapabilities.DisableLocationSync)
      },

      /** The people, whoever has called the meeting first. */
      get attendees(): ExternalAttendee[] {
        return this.invited
          .filter(({ email }) => !this.rooms.has(keyOf(email)))
          .map((one) => describe(one, this.known.get(keyOf(one.email)), this.choices.get(keyOf(one.email))))
          .toSorted((one, other) => Number(other.isOrganizer) - Number(one.isOrganizer))
      },
      get online(): number {
        return this.attendees.filter(({ attendee }) => attendee.attendanceType === AttendanceType.Virtual).length
      },
      get inPerson(): number {
        return this.attendees.length - this.online
      },
      get visitPurpose(): string | undefined {
        return this.chosenPurpose ?? this.storedPurpose
      },
      /** Without visitors in the organisation, nothing stores how people come. */
      get canChooseAttendance(): boolean {
        return permissionHelper.canAccessEaVisitors()
      },
      /** Visitors come to a building, once. */
      get canInviteVisitors(): boolean {
        const kinds = reservationSettings.getReservationConfiguration()?.resourceReservationConfiguration
        const areOn = Boolean(kinds?.isBuildingReservationEnabled && kinds.isVisitorReservationEnabled)
        return areOn && this.canChooseAttendance && this.isBuilding && !this.time?.recurrence
      },
    },
    undefined,
    { deep: false },
  )
}

/** Addresses are the same however people type them. */
export const keyOf = (email = ''): string => email.trim().toLowerCase()

/** Of its calendar, by which people invite it. */
export function addressesOf({ resource, entry }: Pick<MeetingPlace, 'resource' | 'entry'>): string[] {
  const address = resource?.providerCalendar?.calendarId ?? resource?.providerResource?.resourceEmailAddress
  return [address, entry?.type === 'email' ? entry.value : undefined].flatMap((one) => (one ? keyOf(one) : []))
}

export const comesAsVisitor = ({ attendee }: ExternalAttendee): boolean =>
  attendee.externalType === AttendanceType.Visitor

/** Who somebody is, the server knows; whether they have to come, the calendar. */
function describe(
  { name, email, isOptional = false, isOrganizer = false }: HostAttendee,
  known?: ExternalAttendee,
  choice?: AttendanceChoice,
): ExternalAttendee {
  const stranger = { userType: AttendeeUserType.External, attendanceType: AttendanceType.InPerson }
  const person = known?.attendee ?? stranger
  const attendee = { ...person, displayName: name || known?.attendee.displayName, ...choice, email }
  const shownName = known || choice ? externalReservationMapper.getAttendeeDisplayName(attendee) : name || email
  return { ...known, attendee: { ...attendee, name: shownName }, isOptional, isOrganizer, isPending: !known }
}
