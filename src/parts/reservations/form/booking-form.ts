import { observable } from 'mobx'
import type { TimeSpan } from '~/data/reservations/availability/availability'
import type { ReservableQuery } from '~/data/reservations/availability/availability-query'
import type {
  ReservableResource,
  ReservableResourceSuggestion,
} from '~/data/reservations/availability/reservable-resource'
import type { MeetingHost } from '~/data/reservations/bookings/conferencing-list'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { BookingOptions, BookingOrganizer, BookingSubject } from '~/data/reservations/dialogs/drawer-options'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import type { BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import type { BusyTime } from '~/parts/reservations/date-range/reservation-range'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { BookingTimeOptions, TimeChange } from './time/booking-time'
import { asPlace, beginBooking, minutesBetween } from './begin-booking'
import {
  asOrganizingAttendee,
  calculateInPersonAttendees,
  ensureInPersonAttendeesAreAssignedResource,
  isVisitor,
  updateVisitorsToVirtualAttendees,
} from './booking-people'
import { writeTime } from './booking-request'
import { type BookingValues, readValues } from './booking-values'
import { findCapacity, findRecurrenceRule, findTimeLimits, generateOfficeHours } from './place-rules'
import type { TimeSuggestion } from './suggestions'

export type BookingForm = ReturnType<typeof createBookingForm>

/** Of the clock, from whose last step on people still book: at 14:10 from 14:00. */
const step = 30 * 60_000

/** A booking while somebody fills in its drawer, new or to change. `watchPlaces` keeps it true to the server. */
export function createBookingForm(item: ReservationEvent | BookingSubject | null, options: BookingOptions) {
  const { event, isBuildingPass, time: openedTime, ...opened } = beginBooking(item, options)
  const time = observable({ ...openedTime }, undefined, { deep: false })
  const openedZone = findZone(opened.places)
  const first = readValues({ ...opened, event, places: openedZone ? [] : opened.places })

  const form = observable(
    {
      ...first,
      /** In place of a place, people book a zone: they get the first of its places that is free. */
      zone: openedZone,
      /** Places in it that others were quicker to take. */
      lostIds: [] as string[],
      hasTimeChanged: false,
      isRecurrenceDirty: false,

      /** When the chosen places are taken on those days. */
      unavailableTimes: [] as BusyTime[],
      /** The question that was answered last, whether the newest one failed, and how often it was asked again. */
      answered: '',
      hasCheckFailed: false,
      round: 0,
      timeSuggestionOptions: [] as TimeSuggestion[],
      resourceSuggestions: [] as ReservableResourceSuggestion[],
      arePlacesOnTheirWay: false,

      /** Why nothing was booked, or what has changed by itself. */
      notice: '',
      /** Those who can host a meeting online; missing until they are known. */
      meetingHosts: undefined as readonly MeetingHost[] | undefined,
      isSaving: false,
      now: Date.now(),

      get startAt(): Date {
        return toInstant(time.startDate, time.timeZone)
      },
      /** Whoever has booked a zone sees the place that they get, as soon as there is one. */
      get shownPlaces(): readonly ReservableResource[] {
        return this.zone && this.places.length === 0 ? [this.zone] : this.places
      },
      get inPerson(): number {
        return calculateInPersonAttendees(this.attendees)
      },
      /**
       * With several places, or a series, nobody can say where and when a visitor comes: for as long as that is so, they
       * take part online. Those of a booking that was made so stay visitors.
       */
      get areVisitorsOnline(): boolean {
        const hadSeveral = event !== null && (opened.places.length > 1 || openedTime.recurrence !== null)
        return !hadSeveral && (this.places.length > 1 || time.recurrence !== null)
      },
      /** Everybody as they take part. */
      get participants(): readonly BookingAttendee[] {
        return this.areVisitorsOnline ? updateVisitorsToVirtualAttendees(this.attendees) : this.attendees
      },
      /** Whoever takes part online without an address would never hear of it. */
      get unreachableVisitors(): readonly BookingAttendee[] {
        return this.areVisitorsOnline ? this.attendees.filter((one) => isVisitor(one) && !one.email) : []
      },
      get availableCapacity(): number {
        return findCapacity(this.places)
      },

      /** Some organisations want a meeting for every reservation, though a desk or a pass needs none. Missing until known. */
      get chosenMeetingHost(): string | undefined {
        const { isConferencingPrePopulateEnabled } = browseReservationUIService.getReservationConfiguration() ?? {}
        const isUsual = isConferencingPrePopulateEnabled && !isBuildingPass && this.availableCapacity > 1
        if (this.meetingHost !== null || !isUsual) return this.meetingHost ?? ''
        return this.meetingHosts && (this.meetingHosts[0]?.value ?? '')
      },

      get timeOptions(): BookingTimeOptions {
        const { isRecurrenceEventEnabled = false } = browseReservationUIService.getReservationConfiguration() ?? {}
        const hasBegun = event !== null && Date.parse(event.startAt) <= this.now
        const openedLength = minutesBetween(openedTime.startDate, openedTime.endDate)
        return {
          ...findTimeLimits(this.places, this.startAt, openedLength),
          dateOnly: isBuildingPass,
          disableStartDate: hasBegun,
          minDate: hasBegun ? null : toWallClock(this.now, time.timeZone),
          officeHours: generateOfficeHours(this.places),
          defaultTimezone: this.places[0]?.currentTimeZone,
          allowRecurrence: isRecurrenceEventEnabled && !isBuildingPass,
          recurrenceRule: findRecurrenceRule(this.places, time.startDate, this.startAt),
          unavailableTimes: this.unavailableTimes,
          event,
        }
      },

      /**
       * The series that has to fit in. Whoever changes one time of it needs the place only then: how much they mean is asked
       * when they save, and then the server looks at the rest.
       */
      get wantedSeries(): Recurrence | null {
        return event?.recurrence && !this.isRecurrenceDirty ? null : time.recurrence
      },
      /** What the server is asked about the places, as a text, so that an answer can be told from an older one. */
      get question(): string {
        const { startAt, endAt, isAllDay, isOfficeHour } = writeTime(time)
        return JSON.stringify({
          ...(this.zone ? { zoneIds: [this.zone.id] } : { resourceIds: this.places.map(({ id }) => id) }),
          startAt,
          endAt,
          timezone: time.timeZone,
          ...(isAllDay && { isAllDayEvent: true }),
          ...(isOfficeHour && { isOfficeHourEvent: true }),
          ...(this.wantedSeries && { recurrence: this.wantedSeries }),
          ...((this.zone || this.places.length === 1) && { numberOfAttendee: this.inPerson }),
          ...(event && { excludeEventId: event.id, excludeReservationId: event.reservationId }),
          includeSourceObject: true,
        } satisfies ReservableQuery)
      },
      /** Until then, how the places stand belongs to the time before. */
      get isAnswered(): boolean {
        return this.answered === this.question
      },

      /** The times of a series that are taken. */
      get conflicts(): TimeSpan[] {
        return this.places.flatMap(({ conflicts = [] }) => conflicts)
      },
      /** The drawer may have lain in a pocket for an hour. */
      get isInPast(): boolean {
        const latest = time.isAllDay
          ? toInstant(time.endDate, time.timeZone).getTime()
          : this.startAt.getTime() + step - 1
        return event === null && latest < this.now
      },
      /** Whether closing the drawer would lose something. */
      get isDirty(): boolean {
        return this.hasTimeChanged || write(this, this.zone) !== write(first, openedZone)
      },
    },
    undefined,
    { deep: false },
  )

  /** Everybody sits somewhere. */
  function setAttendees(attendees: readonly BookingAttendee[]): void {
    change(form, { attendees: ensureInPersonAttendeesAreAssignedResource(attendees, form.places) })
  }

  function setPlaces(places: readonly ReservableResource[]): void {
    change(form, { places })
    setAttendees(form.attendees)
  }

  function onResourcesChange(places: readonly ReservableResource[]): void {
    const zone = findZone(places)
    // What was free in place of the one before isn't "in the same building" as this one.
    change(form, { zone, lostIds: [], notice: '', resourceSuggestions: [] })
    setPlaces(zone ? [] : places)
  }

  /** The picker has written the new time. */
  function dateRangeChange(changed?: TimeChange): void {
    const isRecurrenceDirty = form.isRecurrenceDirty || changed === 'recurrence'
    change(form, { hasTimeChanged: true, isRecurrenceDirty, lostIds: [], notice: '' })
  }

  function onClickTimeSuggestion({ startDate, endDate }: Omit<TimeSuggestion, 'label'>): void {
    const others = form.timeSuggestionOptions.filter((one) => one.startDate.compare(startDate) !== 0)
    change(form, { timeSuggestionOptions: others })
    change(time, { startDate, endDate, duration: minutesBetween(startDate, endDate) })
    dateRangeChange()
  }

  return {
    /** The booking that changes; none for a new one. */
    event,
    isBuildingPass,
    options,
    /** As the drawer opened. */
    first,
    openedTime,
    form,
    time,
    setPlaces,
    onResourcesChange,
    dateRangeChange,
    onClickTimeSuggestion,

    /** In place of the chosen one, at the time at which it is free. */
    onClickResourceSuggestion(place: ReservableResourceSuggestion): void {
      onResourcesChange([asPlace(place)])
      const [startDate, endDate] = [place.startAt, place.endAt].map((at) => at && toWallClock(at, time.timeZone))
      if (startDate && endDate && startDate.compare(time.startDate) !== 0) onClickTimeSuggestion({ startDate, endDate })
    },

    /** Whoever came alone comes no more: the new organizer does. */
    onOrganizerChange(organizer: BookingOrganizer): void {
      change(form, { organizer })
      setAttendees(form.attendees.length === 1 ? [asOrganizingAttendee(organizer)] : form.attendees)
    },

    onAttendeesChanged(attendees: readonly BookingAttendee[]): void {
      setAttendees(attendees)
      change(form, { notice: '' })
    },

    /** Asks again about the same places and time. */
    checkAgain: () => change(form, { round: form.round + 1 }),

    /** Two people in one zone are offered the same place. Whoever is later takes the next one. */
    chooseNextInZone(): void {
      const [lost] = form.places
      if (form.zone && lost) change(form, { lostIds: [...form.lostIds, lost.id], places: [], round: form.round + 1 })
    },
  }
}

/** Alone, and where zones can be booked. */
function findZone([place, another]: readonly ReservableResource[]): ReservableResource | null {
  const isZone = place?.type === ReservationEnums.ResourceType.Zone && !another
  return isZone && browseReservationUIService.isReservableNeighborhoodEnabled() ? place : null
}

/** What people have filled in besides the time. */
const write = (values: BookingValues, zone: ReservableResource | null): string =>
  JSON.stringify([
    values.title,
    values.purpose,
    values.organizer?.id,
    zone?.id ?? values.places.map(({ id }) => id),
    values.attendees.map(({ id, email, attendanceType, firstName, lastName, visitorType, resources }) => [
      [id, email, attendanceType, firstName, lastName, visitorType],
      // With one place, nobody chooses where they sit.
      values.places.length > 1 && resources?.map(({ resourceId }) => resourceId),
    ]),
    values.isPrivate,
    values.isBusy,
    values.meetingHost,
    values.services,
  ])
