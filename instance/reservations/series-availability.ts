/*
 * Tells for each time of a series whether a place can be had then. Both requests lead to
 * pageOfTimes, which makes one wish out of body and query. For each place timesAt works out the
 * times, asks how the place stands at each, and writes one row per time.
 */
import type { ServerRecurrenceAvailability } from '~/data/reservations/availability/availability'
import type { RecurrenceQuery } from '~/data/reservations/availability/availability-query'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { choose, onlyPageOf, pageOf } from '../core/lists'
import type { Call, Operations } from '../core/service'
import { isReservable, type Resource } from '../places/resource'
import { resourcesFor, showResource } from '../places/resources'
import { choiceOfPlaces } from '../places/search'
import { availabilityAtEach, isOnlyTaken, placeFor, timesWanted, type Availability, type Wish } from './availability'
import { findAny } from './resource-operations'
import { readWish } from './search'
import { showRules } from './shown-conflicts'

const { RecurrenceAvailability, ResourceStatus } = ReservationEnums

/** How each time of a series stands, in one place or in several. */
export const seriesOperations: Operations = {
  'POST /resources/:id/recurrence/availabilities': (call) => pageOfTimes([findAny(call)], call),
  'POST /resources/recurrence/availabilities': (call) =>
    pageOfTimes(choose(resourcesFor(call).filter(isReservable), call, choiceOfPlaces(call)), call),
}

function pageOfTimes(places: Resource[], call: Call) {
  const { pattern, range, eventStartAt, eventEndAt } = call.body<RecurrenceQuery>()
  const { when, ...wanted } = readWish(call)
  // Times in the body win over those of the query, one by one. If neither names a start, the one
  // from readWish is the present moment.
  const times = { ...when, startAt: eventStartAt ?? when.startAt, endAt: eventEndAt ?? when.endAt }
  // The recurrence has to come after the spread, since wanted brings along one that readWish has
  // read.
  const wish = { ...wanted, when: times, recurrence: { pattern, range } }
  // The page is cut from the rows of all places together, place after place: three places with ten
  // times each make thirty rows.
  return pageOf(
    places.flatMap((place) => timesAt(place, wish, call)),
    onlyPageOf(call),
  )
}

function timesAt(wanted: Resource, wish: Wish, call: Call): ServerRecurrenceAvailability[] {
  // From here on the place that placeFor gives counts, not the wanted one: times, rules and the
  // resourceId of each row all belong to it.
  const place = placeFor(wanted, wish, call.data)
  const resource = showResource(place, call)
  // The resource is worked out once above and shared by all rows. A time without an end is shown
  // as ending where it starts.
  return availabilityAtEach(timesWanted(place, wish, call.data), place, wish, call.data).map(({ when, ...time }) => ({
    startAt: when.startAt,
    endAt: when.endAt ?? when.startAt,
    isImplicit: true,
    resourceId: place.id,
    resource,
    status: statusOf(time),
    constraintValidationResult: showRules(time.rules),
  }))
}

/** What isn't taken and can't be booked all the same is against some rule. */
function statusOf(time: Availability): string {
  // Available is the only status that goes through as it is. All others come down to two words:
  // Conflict if isOnlyTaken says so, InvalidRule if not.
  if (time.status === ResourceStatus.Available) return time.status
  return isOnlyTaken(time) ? RecurrenceAvailability.Conflict : RecurrenceAvailability.InvalidRule
}
