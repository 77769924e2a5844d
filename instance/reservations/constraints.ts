import type { ReservationRule, RuleValue } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { clockTime, minute, overlap, zoneNamed, type Span } from '../core/clocks'
import type { Data } from '../core/data'
import { findResource, placesIn, timeZoneOf, type Resource } from '../places/resource'
import { bookingsFor, spanOfBooking } from './booking'
import { isCancelled } from './life'
import { isWithin } from './open-times'
import { reservationConfigurationOf } from './reservation-configuration'
import { rulesInForce, type Asking } from '../places/rules'
import { countPeopleAt, isNamed, takersOf } from './takers'

const { ConstraintRule, ResourceType, RuleCategory } = ReservationEnums

/** Somebody wants a place for a time. */
export interface Attempt {
  resource: Resource
  span: Span
  /** Missing for guests. */
  person: Asking
  /** Only asks how the place stands at a moment, so nothing is too short. */
  isMoment?: boolean
  /** It was booked in time, and is only being changed. */
  hasBegun?: boolean
  /** How many come, and whether visitors are among them. */
  people?: number
  hasVisitors?: boolean
  /** Of a series: how many times it has, and how many days lie between the first and the last. */
  series?: { count: number; days: number }
  /** What somebody wants to do there, such as "Create", and the code there that they have scanned. */
  action?: string
  linkId?: string
  /** Bookings that don't count, by their own ids, or by those of their reservations or visits. */
  excludedIds?: readonly string[]
}

/** The limits that stand against it. */
export const brokenRules = (attempt: Attempt, data: Data): ReservationRule[] =>
  [...rulesInForce(attempt.resource, attempt.person, data, attempt.span.from), ...naturalLimits(attempt, data)].filter(
    (rule) => breaks[rule.type]?.(rule.value ?? {}, attempt, data, rule),
  )

/** Nobody has to make a rule for what walls and chairs say. */
function naturalLimits({ resource }: Attempt, data: Data): ReservationRule[] {
  const { id, capacity } = resource
  if (!capacity || reservationConfigurationOf(resource, data).isSkipNaturalCapacityCheck) return []
  const { Constraint } = RuleCategory
  const value = { capacity, unit: 'count' } as const
  return [{ id, category: Constraint, type: ConstraintRule.MaxCapacity, value, excludeSubResource: true }]
}

type Test = (value: RuleValue, attempt: Attempt, data: Data, rule: ReservationRule) => boolean

const breaks: Readonly<Record<string, Test>> = {
  [ConstraintRule.MaxCapacity]({ capacity = 0, unit }, { resource, span, people = 1, excludedIds }, data, rule) {
    const places = resource.capacity ?? 0
    const most = unit === 'count' ? capacity : places ? Math.floor((places * capacity) / 100) : Infinity
    if (resource.type !== ResourceType.Building) return people > most
    const inside = rule.excludeSubResource ? [] : placesIn(resource, data)
    return (
      countPeopleAt(
        [resource, ...inside].map(({ id }) => id),
        span,
        excludedIds,
        data,
      ) +
        people >
      most
    )
  },

  [ConstraintRule.MinReservationDuration]: ({ minutes = 0 }, attempt, data) =>
    !attempt.isMoment && lengthOf(attempt, data) < minutes * minute,
  [ConstraintRule.MaxReservationDuration]: ({ minutes = 0 }, attempt, data) =>
    minutes > 0 && lengthOf(attempt, data) > minutes * minute,

  [ConstraintRule.MinAdvanceBooking]: ({ minutes = 0 }, { span, hasBegun }) =>
    minutes > 0 && !hasBegun && span.from - Date.now() < minutes * minute,
  [ConstraintRule.MaxAdvanceBooking]: ({ minutes = 0 }, { span }) =>
    minutes > 0 && span.from - Date.now() > minutes * minute,

  /** Where the time itself is taken, there is no need to speak of the time around it. */
  [ConstraintRule.MinDurationBetweenReservations]({ minutes = 0 }, { resource, span, excludedIds }, data) {
    const around = { from: span.from - minutes * minute, to: span.to + minutes * minute }
    const [near, there] = [around, span].map((time) => takersOf(resource.id, time, excludedIds, data).length)
    return there === 0 && near !== 0
  },

  [ConstraintRule.RestrictedTimes]: ({ daypartings = [] }, attempt, data) =>
    daypartings.length > 0 && !isWithin(daypartings, clockSpanOf(attempt, data)),

  [ConstraintRule.RecurrenceReservationRule]: ({ maxOccurrences = 0, maxLength = 0 }, { series }) =>
    series !== undefined &&
    ((maxOccurrences > 0 && series.count > maxOccurrences) || (maxLength > 0 && series.days > maxLength)),

  [ConstraintRule.ConcurrentReservationRule]: ({ maxReservations = 1 }, attempt, data, rule) =>
    countOthers(attempt, rule, data) >= maxReservations,

  [ConstraintRule.AllowVisitorReservations]: ({ enabled }, { hasVisitors }, _, { allowVisitorReservations }) =>
    Boolean(hasVisitors) && (enabled ?? allowVisitorReservations) === false,

  [ConstraintRule.InPersonQRCodeActions]: (value, { resource, action, linkId }, data) =>
    isCodeMissing(value, action, resource, linkId, data),
}

/** Whether something can only be done at the place, and nobody has scanned the code there. */
export const isCodeMissing = (
  { actions = [] }: RuleValue = {},
  action = '',
  { id }: Pick<Resource, 'id'>,
  linkId: string | undefined,
  data: Data,
): boolean => actions.includes(action) && data.resourceLinks.find(linkId)?.resourceId !== id

/** How many bookings somebody has then, at other places for which the same rule holds. */
function countOthers({ person, resource, span, excludedIds }: Attempt, rule: ReservationRule, data: Data): number {
  if (!person) return 0
  const isRuled = (id: string) => {
    const other = id === resource.id ? undefined : findResource(id, data)
    return other !== undefined && rulesInForce(other, person, data, span.from).some((one) => one.id === rule.id)
  }
  return bookingsFor(person.id, data).filter(
    (booking) =>
      booking.organizerId === person.id &&
      overlap(spanOfBooking(booking), span) &&
      !isNamed(booking, excludedIds) &&
      !isCancelled(booking, data) &&
      booking.resourceIds.some(isRuled),
  ).length
}

const lengthOf = (attempt: Attempt, data: Data) => {
  const { from, to } = clockSpanOf(attempt, data)
  return to - from
}

/** What the clocks of the place show. */
function clockSpanOf({ resource, span }: Attempt, data: Data): Span {
  const zone = zoneNamed(timeZoneOf(resource, data))
  return { from: clockTime(span.from, zone), to: clockTime(span.to, zone) }
}
