import { toCalendarDate } from '@internationalized/date'
import { reaction } from 'mobx'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableQuery } from '~/data/reservations/availability/availability-query'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { allTasks, latest, type Task } from '~/platform/requests/task'
import { keepAsking } from '~/platform/session/ask-again'
import { t } from '~/platform/texts/texts'
import { toInstant } from '~/platform/time/time-zone-helper'
import type { BookingForm } from './booking-form'
import { writeTime } from './booking-request'
import { createResourceLock } from './resource-lock'
import { getResourceSuggestions, getTimeSuggestionOptions, maySuggestPlaces, maySuggestTimes } from './suggestions'
import { findTakenTimes } from './taken-times'

const { ResourceStatus, ResourceType } = ReservationEnums

/** Gathers what people change in one go. */
const pause = 250

/**
 * As long as a booking is filled in: keeps its places for the person, says whether they are free, and suggests others.
 * Answers how to stop, which lets the places go.
 */
export function watchPlaces(booking: BookingForm): () => void {
  void browseReservationUIService.refreshReservationConfiguration()
  const clock = setInterval(() => change(booking.form, { now: Date.now() }), 30_000)
  const stops = [checkAvailability(booking), keepPlaces(booking), readTakenTimes(booking), readMeetingHosts(booking)]
  return () => {
    clearInterval(clock)
    stops.forEach((stop) => stop())
  }
}

function checkAvailability(booking: BookingForm): () => void {
  const { form } = booking
  const suggest = createSuggester(booking)
  let checking: Task<unknown> | undefined
  let waiting: ReturnType<typeof setTimeout> | undefined

  function cancelAvailabilityCheck(): void {
    clearTimeout(waiting)
    checking?.cancel()
    suggest.cancel()
  }
  function check(question: string): void {
    checking = keepAsking(
      () => askAbout(booking, JSON.parse(question) as ReservableQuery),
      () => change(form, { hasCheckFailed: true }),
    )
    checking.then(
      () => {
        change(form, { answered: question, hasCheckFailed: false })
        suggest.begin()
      },
      () => {},
    )
  }
  const stop = reaction(
    () => [form.question, form.round] as const,
    ([question], before) => {
      cancelAvailabilityCheck()
      change(form, { answered: '', hasCheckFailed: false })
      waiting = setTimeout(check, before && before[0] !== question ? pause : 0, question)
    },
    { fireImmediately: true, equals: ([one, first], [other, second]) => one === other && first === second },
  )
  return () => {
    stop()
    cancelAvailabilityCheck()
  }
}

const askAbout = (booking: BookingForm, query: ReservableQuery): Task<unknown> =>
  booking.form.zone ? chooseInZone(booking, query) : checkPlaces(booking, query)

/** A chosen place that the answer leaves out can't be had. */
function checkPlaces({ form }: BookingForm, query: ReservableQuery): Task<unknown> {
  if (form.places.length === 0) return allTasks([])
  const isGone = { isAvailable: false, reservableStatus: ResourceStatus.Unavailable }
  return browseReservationUIService.checkResourcesAvailability(query).map(({ resources }) => {
    const places = form.places.map((place): ReservableResource => {
      const found = resources.find(({ id }) => id === place.id)
      // What was taken of a series says nothing about a single time.
      return { ...place, conflicts: [], ...(found ?? isGone) }
    })
    change(form, { places })
  })
}

/** The person keeps the place that they have, as long as it is free. */
const chooseInZone = ({ form, setPlaces }: BookingForm, query: ReservableQuery): Task<unknown> =>
  availabilityClient
    .getReservableResourcesPost({ ...query, reservableStatus: ['available'], isReservable: ['true'], limit: 50 })
    .map(({ items }) => {
      const free = items.filter(({ id, type }) => !form.lostIds.includes(id) && type !== ResourceType.Zone)
      const place = free.find(({ id }) => id === form.places[0]?.id) ?? free[0]
      setPlaces(place ? [{ ...place, isAvailable: true, constraintErrors: [] }] : [])
      if (place && form.lostIds.length > 0) {
        const notice = t(
          'EMPLOYEEAPP.RESERVATIONS.LABELS.NEXT_IN_ZONE',
          'Somebody was quicker. {{name}} is free as well.',
          { name: place.name },
        )
        change(form, { notice })
      }
    })

function createSuggester({ event, isBuildingPass, form, time }: BookingForm) {
  const [findTimes, findPlaces] = [latest(getTimeSuggestionOptions), latest(getResourceSuggestions)]
  // They help, but nobody waits for them.
  const forget = (error: unknown) => {
    console.warn('No suggestions for this booking', error)
    return []
  }
  async function begin(): Promise<void> {
    const { places, zone } = form
    const isWanted = browseReservationUIService.isSmartSuggestionsEnabled() && !event && !zone && !isBuildingPass
    const areTimesWanted = isWanted && maySuggestTimes(places, time)
    const timeSuggestionOptions = areTimesWanted ? await findTimes(places, time).catch(forget) : []
    change(form, { timeSuggestionOptions })
    const arePlacesWanted = isWanted && maySuggestPlaces(places, time, timeSuggestionOptions.length > 0)
    change(form, { arePlacesOnTheirWay: arePlacesWanted })
    const resourceSuggestions = arePlacesWanted ? await findPlaces(places[0], time).catch(forget) : []
    change(form, { resourceSuggestions, arePlacesOnTheirWay: false })
  }
  return {
    begin: () => void begin(),
    cancel() {
      findTimes.cancel()
      findPlaces.cancel()
    },
  }
}

/** Nobody else gets the places while somebody decides about them. */
function keepPlaces({ event, form, time, chooseNextInZone, checkAgain }: BookingForm): () => void {
  const lock = createResourceLock(() => (form.zone ? chooseNextInZone() : checkAgain()))
  const stop = reaction(
    () => {
      const { startAt, endAt } = writeTime(time)
      // Office hours are over when the day is, at the latest.
      const lastMoment = toInstant(time.startDate.set({ hour: 23, minute: 59 }), time.timeZone).toISOString()
      return JSON.stringify({ resourceIds: form.places.map(({ id }) => id), from: startAt, to: endAt ?? lastMoment })
    },
    (wanted, before) => {
      // Where somebody else has its place already, there is nothing to keep until people choose otherwise.
      if (before === undefined && event?.status === ReservationEnums.EventStatus.Conflict) return
      if (browseReservationUIService.isResourceLockEnabled()) lock.lockResource(JSON.parse(wanted))
    },
    { fireImmediately: true },
  )
  return () => {
    stop()
    lock.release()
  }
}

function readTakenTimes({ event, isBuildingPass, form, time }: BookingForm): () => void {
  const read = latest(findTakenTimes)
  const stop = reaction(
    () => {
      const { startDate, endDate, timeZone, isAllDay } = time
      const days = [startDate, endDate].map((date) => toCalendarDate(date).toString())
      return JSON.stringify([form.places.map(({ id }) => id), days, timeZone, isAllDay, form.round])
    },
    () => {
      read.cancel()
      change(form, { unavailableTimes: [] })
      if (form.places.length === 0 || isBuildingPass) return
      const ids = form.places.map(({ id }) => id)
      read(ids, time, event?.id).then(
        (unavailableTimes) => change(form, { unavailableTimes }),
        (error: unknown) => console.warn('The day of the chosen places didn’t come', error),
      )
    },
    { fireImmediately: true },
  )
  return () => {
    stop()
    read.cancel()
  }
}

/** The organisation's own, and those of the places. Without them, people meet there all the same. */
function readMeetingHosts({ isBuildingPass, form }: BookingForm): () => void {
  const read = latest(async (ids: string) => {
    const places = ids ? ids.split(',').map((id) => ({ id })) : []
    return (await browseReservationUIService.getConferencingList(places)) ?? []
  })
  const stop = reaction(
    () => form.places.map(({ id }) => id).join(),
    (ids) => {
      change(form, { meetingHosts: isBuildingPass ? [] : undefined })
      if (isBuildingPass) return
      read(ids).then(
        (meetingHosts) => change(form, { meetingHosts }),
        () => change(form, { meetingHosts: [] }),
      )
    },
    { fireImmediately: true },
  )
  return () => {
    stop()
    read.cancel()
  }
}
