import type { CalendarDateTime } from '@internationalized/date'
import { observable } from 'mobx'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { bookingTimes } from '~/data/reservations/times/booking-times'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { completeRange, type ReservationRange } from '~/parts/reservations/date-range/reservation-range'
import type { PickedPerson } from '~/parts/users/person-rows'
import { DTOType } from '~/platform/enums/dto-type'
import { SystemEnums } from '~/platform/enums/system-enums'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { isOwnOrigin, receiveMessages } from '~/platform/hosts/window-messages'
import { change, isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type {
  CalendarReports,
  HostAttendee,
  HostMeeting,
  HostSchedule,
  LocationEntry,
  PaneRequests,
  SentPlace,
  ValidationAnswer,
} from '../meeting/host-messages'

/** A room that no calendar knows. */
const unknownRoom = 'nobody@rooms.example'
/** Milliseconds between taking a place out and naming the next one. */
const pause = 100

/** A place by its id or, if it has none here, by its address. */
export interface ChosenPlace {
  id?: string
  email?: string
  name?: string
  /** It isn't one of ours: only its name counts. */
  isExternal?: boolean
}

interface PaneMessage {
  eventName?: unknown
  promiseId?: unknown
  data?: unknown
  /** Of panes that don't name events yet. */
  command?: unknown
  resourceId?: unknown
  isAvailable?: unknown
}

export type TestHost = ReturnType<typeof createTestHost>

/** Plays the calendar beside the pane. People choose what it says, and when. */
export function createTestHost(user: PickedPerson) {
  let pane: Window | null | undefined
  const host = observable(
    {
      organizer: user as PickedPerson | null,
      attendees: [] as readonly PickedPerson[],
      range: observable<ReservationRange>({ ...completeRange({}, {}) }, undefined, { deep: false }),
      isAllDay: false,
      recurrence: null as Recurrence | null,
      resource: null as ChosenPlace | null,
      /** What the pane is beside. */
      reservation: null as ReservationEvent | null,
      keywords: '',
      availability: '',
      isChecking: false,
      /** What the pane has said, the newest first. Only names: the rest is private. */
      heard: [] as readonly string[],
      /** Somebody has signed out in the pane, and so here too. */
      isSignedOut: false,
      /** Each opens the pane anew. Before the first there is none. */
      round: 0,
    },
    undefined,
    { deep: false },
  )

  const post = (message: object): void =>
    pane?.postMessage({ message: SystemEnums.PostMessageAction.Plugin, ...message }, window.location.origin)
  const send = <Name extends keyof CalendarReports>(eventName: Name, data?: CalendarReports[Name]): void =>
    post({ eventName, data })

  const writeSchedule = (): HostSchedule => {
    const { startDate, endDate, timeZone } = host.range
    const write = (time: CalendarDateTime | null | undefined) =>
      time ? toInstant(time, timeZone ?? undefined).toISOString() : ''
    return {
      start: write(startDate),
      end: write(endDate),
      isAllDay: host.isAllDay,
      recurrence: host.recurrence,
    }
  }
  const writeOrganizer = () => ({ displayName: host.organizer?.name, emailAddress: host.organizer?.email })

  /** As people have put it together here, whatever the pane has been told of it. */
  const getCurrentEvent = (): HostMeeting => ({
    commonId: host.reservation?.id,
    bookingId: host.reservation?.id,
    schedule: writeSchedule(),
    organizer: writeOrganizer(),
    resources: mapResources(host.resource ? [host.resource] : []),
    attendees: mapAttendeeToOutlookFormat(host.attendees, user),
    capabilities: [],
  })

  function sendSetClearLocationCommand(): void {
    send('OnResourcesChanged', [])
  }
  /** Clears the location first, as calendars do that know no such place. */
  function sendInsteadOfLocation(entry: LocationEntry): void {
    sendSetClearLocationCommand()
    setTimeout(() => send('OnResourcesChanged', [entry]), pause)
  }

  function answer(eventName: string, data: unknown): unknown {
    if (eventName === 'GetCurrentEvent') return getCurrentEvent()
    if (eventName === 'GetCommonId') return { commonId: host.reservation?.id ?? 'test-meeting' }
    if (eventName === 'UpdateResources') {
      const [place] = data as PaneRequests['UpdateResources']['sent']
      change(host, { resource: place ? describePlace(place) : null })
    }
    if (eventName === 'RemoveAttendees') {
      const gone = (data as HostAttendee[]).map(({ email }) => email)
      change(host, { attendees: host.attendees.filter((one) => !gone.includes(addressOf(one))) })
    }
    return undefined
  }

  function showAvailability(isAvailable: boolean, details: readonly string[] = []): void {
    const standing = isAvailable
      ? t('PLUGIN.TEST.AVAILABLE', 'Available')
      : t('PLUGIN.TEST.NOT_AVAILABLE', 'Not Available')
    change(host, { isChecking: false, availability: [standing, ...details].join(': ') })
  }

  function onPluginCommand(message: PaneMessage): void {
    const { eventName, promiseId, data, command, resourceId, isAvailable } = message
    if (typeof eventName === 'string') {
      const isSignedOut = host.isSignedOut || eventName === 'Unlink' || eventName === 'Timeout'
      change(host, { heard: [eventName, ...host.heard], isSignedOut })
      if (promiseId) post({ eventName, promiseId, data: answer(eventName, data) })
      if (eventName === 'ValidateEvent' && isRecord(data)) {
        const { isSuccess, message: reasons = [] } = data as unknown as ValidationAnswer
        showAvailability(
          isSuccess,
          reasons.map((reason) => reason.message),
        )
      }
    } else if (command === 'setselectedresource' && resourceId) change(host, { resource: { id: String(resourceId) } })
    else if (command === 'clearselectedresource') change(host, { resource: null })
    else if (command === 'isavailable') showAvailability(isAvailable === true)
  }

  return {
    host,
    user,

    setPane: (frame: HTMLIFrameElement | null): void => void (pane = frame?.contentWindow),

    /** Opens the pane, and hears what it says, but nobody else. The answer stops it. */
    start(): () => void {
      const takeBack = pretendLaunch()
      const stopListening = receiveMessages<PaneMessage>({
        from: (sender, origin) => sender === pane && isOwnOrigin(origin),
        read: (data) => (isRecord(data) ? data : undefined),
        // A turn later, so that the pane's own call is over.
        handle: (message) => void setTimeout(() => onPluginCommand(message)),
      })
      change(host, { round: host.round + 1 })
      return () => {
        stopListening()
        takeBack()
      }
    },

    checkAvailability(): void {
      change(host, { availability: '', isChecking: true })
      send('ValidateEvent')
    },
    sendSetLocationCommand: (): void =>
      host.resource ? send('OnResourcesChanged', mapResources([host.resource])) : sendSetClearLocationCommand(),
    sendSetClearLocationCommand,
    sendOutlook2016Location: (): void => sendInsteadOfLocation({ type: 'name', value: 'Unsupported Location' }),
    sendUnavailableProviderResource: (): void => sendInsteadOfLocation({ type: 'email', value: unknownRoom }),
    sendAttendeesChangedCommand: (): void =>
      send('OnAttendeesChanged', mapAttendeeToOutlookFormat(host.attendees, user)),
    sendOrganizerChangedCommand: (): void => send('OnOrganizerChanged', writeOrganizer()),
    sendUpdateFiltersCommand: (): void => send('OnScheduleChanged', writeSchedule()),

    /** Opens the pane beside one of the person's reservations. */
    onEventSelected(event: ReservationEvent): void {
      const { title, startAt, endAt, isAllDay, resource, attendees, organizer } = event
      const range = { startDate: toWallClock(startAt), endDate: toWallClock(endAt) }
      change(host, {
        reservation: event,
        keywords: title,
        range: observable<ReservationRange>(range, undefined, { deep: false }),
        isAllDay: Boolean(isAllDay),
        recurrence: readRecurrence(event),
        resource: resource ? { id: resource.id, name: resource.name } : null,
        attendees: attendees
          .filter(({ email, id }) => email && id !== organizer?.id)
          .map(({ id, name, email }) => ({ id, name, email })),
        availability: '',
        round: host.round + 1,
      })
    },
  }
}

/** The pane asks what has opened it. Both pages share the tab, so this one takes that back when people leave. */
function pretendLaunch(): () => void {
  const before = integrationDetails.read()
  const { BuiltInIntegrationAction, BuiltInIntegrationType } = DTOType
  const sessionData = {
    type: BuiltInIntegrationType.OutlookPlugin,
    action: BuiltInIntegrationAction.CrossLaunchPluginPlaces,
  }
  integrationDetails.write({ sessionData })
  return () => (before ? integrationDetails.write(before) : integrationDetails.clear())
}

/** A series ends on the same day by the clocks here, wherever it was booked. */
function readRecurrence({ recurrence, startTimeZone }: ReservationEvent): Recurrence | null {
  const { range } = recurrence ?? {}
  if (!recurrence || range?.type !== 'EndDate' || !range.endDate) return recurrence ?? null
  const endDate = toInstant(bookingTimes.convertTimeZoneToLocal(range.endDate, startTimeZone)).toISOString()
  return { ...recurrence, range: { ...range, endDate } }
}

const describePlace = (place: SentPlace): ChosenPlace =>
  isForeign(place) ? { email: place.location?.value } : { id: place.id, name: place.name }

/** Places of ours may have a location too: where they are, in words. */
const isForeign = (place: SentPlace): place is Extract<SentPlace, { id: 'external' }> => place.id === 'external'

const addressOf = ({ email, value = '' }: PickedPerson): string => email ?? value

/** The people as calendars list them. Whoever is signed in calls the meeting. */
export const mapAttendeeToOutlookFormat = (attendees: readonly PickedPerson[], user: PickedPerson): HostAttendee[] => [
  ...attendees.map((one) => ({ email: addressOf(one), name: one.name, isOptional: false, isOrganizer: false })),
  { email: addressOf(user), name: user.name, isOrganizer: true },
]

export function mapResources(places: readonly ChosenPlace[]): LocationEntry[] {
  return places.map(({ id, email, name = '', isExternal = false }) => {
    if (id && !isExternal) return { type: 'resourceId', value: id }
    return email && !isExternal ? { type: 'email', value: email } : { type: 'name', value: name }
  })
}
