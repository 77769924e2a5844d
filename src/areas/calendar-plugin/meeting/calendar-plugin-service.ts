import { observable, reaction, runInAction } from 'mobx'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { isDeepEqual } from '~/platform/equality'
import { canReachContainer } from '~/platform/hosts/container'
import { change } from '~/platform/records'
import { waitBriefly } from '~/platform/promises'
import { t } from '~/platform/texts/texts'
import { createChecks } from './checks'
import { watchConsequences } from './consequences'
import {
  askCalendar,
  listenToCalendar,
  notifyCalendar,
  readHostAttendees,
  readHostMeeting,
  readHostOrganizer,
  readHostSchedule,
  readLocationEntries,
} from './host-calendar'
import type { HostMeeting, HostSchedule } from './host-messages'
import { leaveCalendar } from './leave-calendar'
import { createMeeting } from './meeting'
import { createPaneChanges } from './pane-changes'
import { findEventFromCommonId, readOwnEvent } from './own-event'
import { createPeople } from './people'
import { createPlaces } from './places'
import { readSchedule } from './schedule'

/** Gathers the people whom somebody adds one after the other. */
const pause = 500

/** The pane's side of the talk with a calendar. Each start is for a meeting of its own, and knows nothing of the one before. */
export const calendarPluginService = {
  /** Its record, for all views, and what people can do with it. */
  getMeeting: (): OpenMeeting => current.get(),

  /** Resolves when the meeting has been read, or can't be: see its `standing`. */
  async start(): Promise<void> {
    if (isStarted) return
    isStarted = true
    await current.get().open()
  },

  stop(): void {
    isStarted = false
    current.get().close()
    runInAction(() => current.set(createOpenMeeting()))
  },

  logOut: leaveCalendar,
}

export type OpenMeeting = ReturnType<typeof createOpenMeeting>

const current = observable.box(createOpenMeeting(), { deep: false })
let isStarted = false

function createOpenMeeting() {
  const meeting = createMeeting()
  const paneChanges = createPaneChanges(() => void readAgain())
  const places = createPlaces(meeting, paneChanges)
  const people = createPeople(meeting, paneChanges, findEvent)
  const checks = createChecks(meeting, { findSentEvent, readMeeting, resolveResources: places.resolveResources })

  let lastReading = 0
  /** Rejects when the calendar doesn't say. What was read before stays. */
  async function readMeeting(): Promise<void> {
    const reading = ++lastReading
    const isFirst = meeting.standing !== 'read'
    if (isFirst) change(meeting, { standing: 'reading' })
    const host = await askCalendar('GetCurrentEvent').then(readHostMeeting, () => undefined)
    if (host && reading === lastReading && !paneChanges.isUnderWay()) take(host)
    if (host || reading !== lastReading) return
    if (isFirst) change(meeting, { standing: 'failed' })
    throw new Error('The calendar doesn’t say how the meeting is.')
  }
  const readAgain = () => readMeeting().catch(() => {})

  function take(host: HostMeeting): void {
    runInAction(() => {
      const commonId = host.commonId ?? meeting.host?.commonId
      updateFilters(host.schedule)
      change(meeting, { host: { ...host, commonId }, organizer: host.organizer, standing: 'read' })
      places.setLocation(host.resources)
      people.populateAttendees(host.attendees)
    })
    // Whoever needs it asks again.
    findEvent().catch(() => {})
  }

  let schedule: HostSchedule | undefined
  /** The same time again is no reason to search again. */
  function updateFilters(latest: HostSchedule | undefined): void {
    if (!latest || isDeepEqual(latest, schedule)) return
    schedule = latest
    change(meeting, { time: readSchedule(latest) })
  }

  async function findEvent(): Promise<ReservationEvent | undefined> {
    if (!meeting.event && meeting.host) {
      const event = await findEventFromCommonId(meeting.host)
      if (event) people.setEvent(event)
    }
    return meeting.event
  }
  async function findSentEvent(): Promise<void> {
    if (!meeting.iCalUId) await waitBriefly(readMeeting())
    await findEvent()
  }

  function followCalendar(): () => void {
    // After a failure one piece of the meeting isn't enough.
    const handle = (take: (data: unknown) => void) => (data: unknown) =>
      meeting.standing === 'failed' ? void readAgain() : take(data)
    return listenToCalendar({
      ValidateEvent: () => {
        void checks.validateEvent().then((mayGoOut) => mayGoOut && expectBooking())
        // The last moment for it: then the pane closes.
        if (meeting.havePeopleFailed) void people.updateExternalReservationData()
      },
      OnScheduleChanged: handle((data) => updateFilters(readHostSchedule(data))),
      OnOrganizerChanged: handle((data) => change(meeting, { organizer: readHostOrganizer(data) })),
      OnResourcesChanged: handle(paneChanges.unlessOutdated((data) => places.setLocation(readLocationEntries(data)))),
      OnAttendeesChanged: handle(
        paneChanges.unlessOutdated((data) => people.populateAttendees(readHostAttendees(data))),
      ),
    })
  }

  function recogniseNewPeople(): () => void {
    let waiting: ReturnType<typeof setTimeout> | undefined
    const stop = reaction(
      () => meeting.attendees.flatMap(({ isPending, attendee }) => (isPending ? attendee.email : [])).join(),
      (pending, before) => {
        clearTimeout(waiting)
        if (pending) waiting = setTimeout(people.updateExternalReservationData, before ? pause : 0)
      },
    )
    return () => {
      clearTimeout(waiting)
      stop()
    }
  }

  async function readEvent(): Promise<void> {
    const { event } = meeting
    if (!event) return
    // Without an answer it counts as it was.
    const latest = await readOwnEvent(event.id).catch(() => event)
    if (latest) return people.setEvent(latest)
    change(meeting, { event: undefined })
    // Of a meeting that has left our rooms nobody expects a booking.
    if (!meeting.place?.resource) return
    const notice = t('PLUGIN.CALENDAR.MESSAGES.BOOKING_GONE', 'The booking for this meeting was canceled.')
    change(meeting, { notice })
  }

  let looks: ReturnType<typeof setTimeout>[] = []
  const stopLooking = () => looks.forEach(clearTimeout)
  /** What may go out is booked, or changed, some seconds later. */
  function expectBooking(): void {
    stopLooking()
    const look = () => (meeting.event ? readEvent() : findSentEvent().catch(() => {}))
    looks = [5000, 10_000, 20_000].map((pause) => setTimeout(look, pause))
  }

  /** Until it has followed to where the meeting is, and when somebody does here what it waits for. */
  function followBooking(): () => void {
    let clock: ReturnType<typeof setInterval> | undefined
    const stop = reaction(
      () => meeting.eventStillSyncing,
      (isSyncing) => {
        clearInterval(clock)
        if (isSyncing) clock = setInterval(readEvent, 10_000)
      },
    )
    const stopHearing = onReservationChange(() => void readEvent())
    return () => {
      clearInterval(clock)
      stop()
      stopHearing()
    }
  }

  let stops: (() => void)[] = []
  return {
    meeting,
    setSelectedResource: places.setSelectedResource,
    clearSelectedResource: places.clearSelectedResource,
    /** Looks up again what failed. */
    resolveResources: places.resolveResources,
    updateAttendees: people.updateAttendees,
    removeAttendees: people.removeAttendees,
    updateExternalReservationData: people.updateExternalReservationData,
    checkAvailability: checks.checkAvailability,
    checkPlace: checks.checkPlace,
    readAgain,

    async open(): Promise<void> {
      if (!canReachContainer()) {
        change(meeting, { standing: 'unreachable' })
        return
      }
      // The calendar may speak as soon as it knows that somebody listens.
      stops = [
        followCalendar(),
        recogniseNewPeople(),
        followBooking(),
        stopLooking,
        checks.watchPlace(),
        watchConsequences(meeting, paneChanges, { ...places, ...people }),
      ]
      notifyCalendar('PageReady')
      void reservationSettings.refreshReservationConfiguration()
      await readAgain()
    },
    close: (): void => stops.forEach((stop) => stop()),
  }
}
