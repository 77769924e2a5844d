/*
 * Suggests when places are next free. Both requests lead to freeTimes, which goes through a week
 * in quarters of an hour and asks availabilityOf at each. One looks for times at which all named
 * places are free together; the other takes the first free time of each workspace and puts the
 * soonest first.
 */
import type { ServerReservableTimeSuggestion, TimeSpan } from '~/data/reservations/availability/availability'
import type { TimeSuggestionQuery } from '~/data/reservations/availability/availability-query'
import type { ServerReservableResourceSuggestion } from '~/data/reservations/availability/reservable-resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { day, minute } from '../core/clocks'
import type { Data } from '../core/data'
import { choose } from '../core/lists'
import type { Operations } from '../core/service'
import { getResource, isReservable, type Resource } from '../places/resource'
import { resourcesFor } from '../places/resources'
import { choiceOfPlaces } from '../places/search'
import { availabilityOf, type Wish } from './availability'
import { readWish, showReservable } from './search'

const { ResourceStatus, ResourceType } = ReservationEnums
/**
 * In milliseconds, unlike anHour below, which counts minutes as the durations of the requests do.
 */
const aQuarter = 15 * minute

export const suggestionOperations: Operations = {
  /** When all of these places are free together. */
  'POST /resources/timesuggestions': (call) => {
    const { resourceIds, durationInMinutes, timezone, limit = 4 } = call.body<TimeSuggestionQuery>()
    const places = resourceIds.map((id) => getResource(id, call.data))
    // A duration that is missing, zero or no number becomes an hour.
    const length = Number(durationInMinutes) || anHour
    const items = freeTimes(places, readWish(call), length, limit, call.data).map(
      (time): ServerReservableTimeSuggestion => ({
        ...time,
        durationInMinutes: length,
        timeZone: timezone,
        resourceIds,
      }),
    )
    return { items, isEndOfPage: true }
  },

  /** Rooms and desks, each with the next time at which it is free; those that are free first come first. */
  'GET /resources/resourcesuggestions': (call) => {
    const { workspacereservationdurationinminutes, limit = '4' } = call.query
    const length = Number(workspacereservationdurationinminutes) || anHour
    const wish = readWish(call)
    const workspaces = choose(resourcesFor(call).filter(isWorkspace), call, choiceOfPlaces(call))
    // With a limit of 1, each place gives one time or none, and those without a free time in the
    // week drop out.
    const free = workspaces.flatMap((place) =>
      freeTimes([place], wish, length, 1, call.data).map((when) => ({ place, when })),
    )
    // Comparing texts puts the times in order because toSecond writes them all alike in UTC.
    // Places that are free at the same time keep the order of workspaces.
    const soonest = free.toSorted((one, other) => one.when.startAt.localeCompare(other.when.startAt))
    // The time that was found replaces the wished one in both arguments, so that status, rules and
    // events belong to the suggestion.
    const items = soonest.slice(0, Number(limit)).map(({ place, when }): ServerReservableResourceSuggestion => ({
      ...showReservable(place, availabilityOf(place, { ...wish, when }, call.data), { ...wish, when }, call),
      nextAvailableStartAt: when.startAt,
      nextAvailableEndAt: when.endAt,
    }))
    // The size counts all places with a free time, not just the shown ones: 12 found with a limit
    // of 4 give 4 items and a size of 12.
    return { items, start: 0, limit: Number(limit), size: free.length }
  },
}

const anHour = 60

const isWorkspace = (resource: Resource) =>
  isReservable(resource) && [ResourceType.Room, ResourceType.Space].some((type) => type === resource.type)

/** The soonest ones within a week, from quarter to quarter. Clients compare them as texts without a fraction. */
function freeTimes(places: Resource[], wish: Wish, minutes: number, limit: number, data: Data): TimeSpan[] {
  // Rounds up to the next quarter: 10:07 becomes 10:15, while 10:15 stays.
  const first = Math.ceil(Date.parse(wish.when.startAt) / aQuarter) * aQuarter
  const times = []
  // Ends as soon as there are enough times, or after 672 quarters. Times may overlap: for an hour,
  // 10:15 to 11:15 and 10:30 to 11:30 are two suggestions.
  for (let moment = first; moment < first + 7 * day && times.length < limit; moment += aQuarter) {
    const when = { startAt: toSecond(moment), endAt: toSecond(moment + minutes * minute) }
    const isFree = (place: Resource) =>
      availabilityOf(place, { ...wish, when }, data).status === ResourceStatus.Available
    // The first place that isn't free settles it and the rest aren't asked. Without any places,
    // each quarter counts as free.
    if (places.every(isFree)) times.push(when)
  }
  return times
}

/**
 * Turns 2026-05-04T10:15:00.000Z into 2026-05-04T10:15:00Z.
 */
const toSecond = (moment: number) => new Date(moment).toISOString().replace(/\.\d+/, '')
