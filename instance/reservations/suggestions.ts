import type { ServerReservableTimeSuggestion } from '~/data/reservations/availability'
import type { TimeSuggestionQuery } from '~/data/reservations/availability-query'
import type { ServerReservableResourceSuggestion } from '~/data/reservations/reservable-resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { day, minute } from '../core/clocks'
import { choose } from '../core/lists'
import type { Call, Operations } from '../core/service'
import { getResource, isReservable, type Resource } from '../places/resource'
import { resourcesFor } from '../places/resources'
import { choiceOfPlaces } from '../places/search'
import { availabilityOf } from './availability'
import { readWish, showReservable } from './search'
import type { When } from './when'

const { ResourceStatus, ResourceType } = ReservationEnums
const aQuarter = 15 * minute

export const suggestionOperations: Operations = {
  /** When all of these places are free together. */
  'POST /resources/timesuggestions': (call) => {
    const { resourceIds, startAt, durationInMinutes, timezone, limit = 4 } = call.body<TimeSuggestionQuery>()
    const places = resourceIds.map((id) => getResource(id, call.data))
    const length = Number(durationInMinutes)
    const items = freeTimes(places, startAt, length, limit, call).map((time): ServerReservableTimeSuggestion => ({
      ...time,
      durationInMinutes: length,
      timeZone: timezone,
      resourceIds,
    }))
    return { items, isEndOfPage: true }
  },

  /** Rooms and desks, each with the next time at which it is free; those that are free first come first. */
  'GET /resources/resourcesuggestions': (call) => {
    const { startat = new Date().toISOString(), workspacereservationdurationinminutes, limit = '4' } = call.query
    const length = Number(workspacereservationdurationinminutes) || 60
    const wish = readWish(call)
    const workspaces = choose(resourcesFor(call).filter(isWorkspace), call, choiceOfPlaces(call))
    const free = workspaces.flatMap((place) => {
      const [when] = freeTimes([place], startat, length, 1, call)
      return when ? [{ place, when }] : []
    })
    const soonest = free.toSorted((one, other) => one.when.startAt.localeCompare(other.when.startAt))
    const items = soonest.slice(0, Number(limit)).map(({ place, when }): ServerReservableResourceSuggestion => ({
      ...showReservable(place, availabilityOf(place, { ...wish, when }, call.data), { ...wish, when }, call),
      nextAvailableStartAt: when.startAt,
      nextAvailableEndAt: when.endAt,
    }))
    return { items, start: 0, limit: Number(limit), size: free.length }
  },
}

const isWorkspace = (resource: Resource) =>
  isReservable(resource) && [ResourceType.Room, ResourceType.Space].some((type) => type === resource.type)

/** The soonest ones within a week, from quarter to quarter. Clients compare them as texts without a fraction. */
function freeTimes(
  places: Resource[],
  startAt: string,
  minutes: number,
  limit: number,
  call: Call,
): Required<Pick<When, 'startAt' | 'endAt'>>[] {
  const first = Math.ceil(Date.parse(startAt) / aQuarter) * aQuarter
  const times = []
  for (let moment = first; moment < first + 7 * day && times.length < limit; moment += aQuarter) {
    const when = { startAt: toSecond(moment), endAt: toSecond(moment + minutes * minute) }
    const wish = { when, person: call.me, action: 'Create' }
    const isFree = (place: Resource) => availabilityOf(place, wish, call.data).status === ResourceStatus.Available
    if (places.every(isFree)) times.push(when)
  }
  return times
}

const toSecond = (moment: number) => new Date(moment).toISOString().replace(/\.\d+/, '')
