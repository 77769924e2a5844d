import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ReservationRule } from './reservation-rule'

/** As much of a place as rules ask about: what it is, its own rules, and those of all that it lies in. */
export interface RuledPlace {
  type: string
  subType?: string
  reservationRules?: ReservationRule[]
  inheritedReservationRules?: ReservationRule[]
}

export interface RuleQuestion {
  /** Somebody who wants to book, with their groups. None for guests. Without it the rules for anybody are meant. */
  personIds?: readonly string[]
  /** Without it, rules for some time hold as well. */
  date?: Date
  /** Also those for what lies in a building, a floor or a zone: it hands them on. */
  withInside?: boolean
}

/**
 * Which of a place's rules count, the nearest first: its own in their order, then those of its zone, floor, building and the
 * rest. Of two limits of one kind the nearer one replaces the other, but only for the people, the time and the places that it
 * is meant for. One that is replaced altogether isn't here. Every checkpoint has to be done, wherever it comes from.
 */
export function findRulesInForce(place: RuledPlace, question: RuleQuestion = {}): ReservationRule[] {
  const inherited = (place.inheritedReservationRules ?? []).toSorted(nearestFirst)
  // Servers mark what is replaced for whoever asks. For others it may hold.
  const known = question.personIds ? inherited.filter(({ isOverridden }) => !isOverridden) : inherited
  const rules = [...(place.reservationRules ?? []), ...known].filter((rule) => isHolding(rule, place, question))
  return rules.filter((rule, index) => {
    const isReplaced = rules.slice(0, index).some((nearer) => replaces(nearer, rule, place, question))
    return !isReplaced && !(question.personIds && isWithoutLimit(rule))
  })
}

/** Whether a rule is meant for that, whatever others say. */
export const isHolding = (rule: ReservationRule, place: RuledPlace, question: RuleQuestion): boolean =>
  isForOneOf(rule, question.personIds) &&
  (!question.date || isInTime(rule, question.date)) &&
  (isForPlace(rule, place) || (question.withInside === true && isHandedOn(rule, place)))

/** Whether a rule is meant for this kind of place. */
export const isForPlace = ({ resourceTypes, resourceSubTypes }: ReservationRule, place: RuledPlace): boolean =>
  includes(resourceTypes, place.type) && includes(resourceSubTypes, place.subType)

/** What a place gets from the one that it is put into. */
export const inheritRules = (parent: RuledPlace & { name: string }): ReservationRule[] => [
  ...(parent.reservationRules ?? []).map((rule) => ({ ...rule, sourceName: parent.name, sourceType: parent.type })),
  ...(parent.inheritedReservationRules ?? []).map((rule) => ({ ...rule, isOverridden: false })),
]

function replaces(
  nearer: ReservationRule,
  further: ReservationRule,
  { type }: RuledPlace,
  question: RuleQuestion,
): boolean {
  if (nearer.type !== further.type || nearer.category === ReservationEnums.RuleCategory.Checkpoint) return false
  const isForThem = question.personIds || covers(idsOf(nearer), idsOf(further))
  const isThen = question.date || coversTime(nearer, further)
  const isThere =
    !question.withInside ||
    places.includes(type) ||
    (covers(nearer.resourceTypes, further.resourceTypes) && covers(nearer.resourceSubTypes, further.resourceSubTypes))
  return Boolean(isForThem && isThen && isThere)
}

/** An empty list means all. */
const covers = (names: readonly string[] = [], others: readonly string[] = []) =>
  names.length === 0 || (others.length > 0 && others.every((name) => names.includes(name)))

const idsOf = ({ targets = [] }: ReservationRule) => targets.map(({ id }) => id)

function coversTime(nearer: ReservationRule, further: ReservationRule): boolean {
  const [time, other] = [periodOf(nearer), periodOf(further)]
  return !time || (other !== undefined && time.start <= other.start && other.end <= time.end)
}

/** One with an open end counts always. */
function periodOf({ ruleActiveDateRange }: ReservationRule): { start: number; end: number } | undefined {
  const { startDate, endDate } = ruleActiveDateRange ?? {}
  return startDate && endDate ? { start: Date.parse(startDate), end: Date.parse(endDate) } : undefined
}

function isInTime(rule: ReservationRule, date: Date): boolean {
  const period = periodOf(rule)
  return !period || (period.start <= date.getTime() && date.getTime() <= period.end)
}

const isForOneOf = (rule: ReservationRule, personIds: readonly string[] | undefined) =>
  !personIds || !rule.targets?.length || idsOf(rule).some((id) => personIds.includes(id))

/** Lifts the limits further off, and asks for nothing itself. */
const isWithoutLimit = ({ value }: ReservationRule) => value?.minutes === 0

const includes = (names: readonly string[] = [], name = '') => names.length === 0 || names.includes(name)

const { Floor, Zone } = RAZEnums.NetworkType
const { Room, Space, Poi } = ReservationEnums.ResourceType
const places: readonly string[] = [Room, Space, Poi]

/** Whether a place hands a rule on to what lies in it: its own in any case. In a building there can be anything. */
function isHandedOn(rule: ReservationRule, { type, subType, reservationRules = [] }: RuledPlace): boolean {
  const inside = { [Floor]: [Zone, ...places], [Zone]: places }[type]
  if (reservationRules.includes(rule) || (!inside && !places.includes(type))) return true
  const isForKind = rule.resourceTypes?.some((name) => inside?.includes(name)) ?? false
  return isForKind && includes(rule.resourceSubTypes, subType)
}

const nearestFirst = (one: ReservationRule, other: ReservationRule) => distanceOf(one) - distanceOf(other)

function distanceOf({ sourceType = '' }: ReservationRule): number {
  const distance = ['Zone', 'Floor', 'Building'].indexOf(sourceType)
  return distance < 0 ? 3 : distance
}
