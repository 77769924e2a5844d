/*
 * Turns a choice of kind, or a stored rule, into a draft for the form and the draft into a rule to
 * hand back. A draft may carry more than its type needs, such as places that a visitor rule
 * doesn't use, and finishRule alone clears that away. Completeness is judged on the draft by its
 * period first and then by its value. The functions keep no state and change none of their
 * arguments; where nothing is different, the object they were given comes back, so callers can
 * compare by identity.
 */
import type { ReservationRule, RuleValue } from '~/data/reservations/rules/reservation-rule'
import { isVisitorRule, ruleChoices } from '~/data/reservations/rules/rule-choices'
import { findChangedFields } from '~/platform/changes'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { generateGuid } from '~/platform/guids'
import { changeCheckpointType, isCheckpointComplete, startCheckpoint } from '../checkpoint/checkpoint-draft'
import { mendWindow } from '../checkpoint/checkpoint-window'
import type { RuleKind } from './rule-kinds'

const { CheckpointType, ConstraintRule, OrganizerCompliance, ResourceType, RuleCategory, WorkflowRule, ZombieAction } =
  ReservationEnums
const { Checkpoint, Workflow } = RuleCategory

/** A rule of this kind. It takes over from the one before whatever any kind has. */
export function chooseKind(rule: ReservationRule | undefined, { category, type }: RuleKind): ReservationRule {
  // Has to come first: otherwise choosing the current kind again would replace the value that
  // people have entered with the start value.
  if (rule?.category === category && rule.type === type) return rule
  // Two checkpoints share more than the scope below, such as the triggers, so changeCheckpointType
  // decides what stays.
  if (rule?.category === Checkpoint && category === Checkpoint) return changeCheckpointType(rule, type)
  // The default for the id runs only if there is none, so a rule keeps its id through every change
  // of kind.
  const {
    id = generateGuid(),
    name,
    description,
    targets,
    resourceTypes,
    resourceSubTypes,
    ruleActiveDateRange,
  } = rule ?? {}
  // The value is left out on purpose: minutes or approvers of one type would mean nothing to
  // another.
  const scope = { id, name, description, targets, resourceTypes, resourceSubTypes, ruleActiveDateRange }
  // The scope is spread last and wins over what a new checkpoint starts with, also where a field
  // of the scope is undefined.
  if (category === Checkpoint) return changeCheckpointType({ ...startCheckpoint(), ...scope }, type)
  // The start value is copied, so no draft shares an object with the table below. A type that
  // isn't in the table gets an empty value, since spreading undefined adds nothing.
  return {
    ...scope,
    category,
    type,
    value: { ...startValues[type] },
    ...(category === Workflow && {
      checkpoint: CheckpointType.AtReservation,
      organizerCompliance: OrganizerCompliance.Required,
    }),
  }
}

/**
 * What a type starts with when it is chosen. Types that aren't here start empty: a duration then
 * stays incomplete until somebody enters minutes or ticks that there is no limit. Guest access is
 * also incomplete at first, as it is allowed but its passcode is empty.
 */
const startValues: Readonly<Record<string, RuleValue>> = {
  [ConstraintRule.MaxCapacity]: { capacity: 100, unit: 'percentage' },
  [ConstraintRule.RecurrenceReservationRule]: { maxOccurrences: 0, maxLength: 0 },
  [ConstraintRule.ConcurrentReservationRule]: { maxReservations: 1 },
  [ConstraintRule.AllowVisitorReservations]: { enabled: true },
  [ConstraintRule.VisitorMultiCheckIn]: { enabled: true },
  [ConstraintRule.AllowVisitorDropIn]: { isAllowed: true, confirmation: 'None', timeoutAction: 'None' },
  [ConstraintRule.AllowGuestAccess]: { isAllowed: true, passcode: '' },
  ZombieEventRule: { action: ZombieAction.AutoCancel, skipEventAutoCount: 2, checkinAction: 'None' },
}

/** A stored rule as the form shows it. What it doesn't say stays unsaid. */
export function openRule(rule: ReservationRule): ReservationRule {
  // A count of 0 is replaced by 2 because of `||`, while `??` replaces an action only if it is
  // null or undefined. The stored object isn't touched; finishRule needs it as it was.
  const { type, value } = rule
  if (type !== 'ZombieEventRule') return rule
  return {
    ...rule,
    value: {
      ...value,
      action: value?.action ?? ZombieAction.AutoCancel,
      skipEventAutoCount: value?.skipEventAutoCount || 2,
    },
  }
}

/** Whether it says enough to be used. */
export function isRuleComplete(rule: ReservationRule): boolean {
  // The period is checked for every category, before the value. A type without an entry in isSaid
  // needs nothing more and is complete.
  const { category, type, value = {} } = rule
  if (!hasWholePeriod(rule)) return false
  if (category === Checkpoint) return isCheckpointComplete(type, value)
  return isSaid[type]?.(value) ?? true
}

/** A period with one end would be none. */
export const hasWholePeriod = ({ ruleActiveDateRange: period }: ReservationRule): boolean =>
  Boolean(period?.startDate) === Boolean(period?.endDate)

/**
 * Compares with undefined, not for truth, because 0 minutes is an answer: no limit here.
 */
const hasMinutes = ({ minutes }: RuleValue) => minutes !== undefined

/**
 * What each type needs in its value before it is complete. When adding a type whose fields may be
 * empty, add it here too, or isRuleComplete accepts it with an empty value.
 */
const isSaid: Readonly<Record<string, (value: RuleValue) => boolean>> = {
  [ConstraintRule.MinReservationDuration]: hasMinutes,
  [ConstraintRule.MaxReservationDuration]: hasMinutes,
  [ConstraintRule.MinAdvanceBooking]: hasMinutes,
  [ConstraintRule.MaxAdvanceBooking]: hasMinutes,
  [ConstraintRule.MinDurationBetweenReservations]: hasMinutes,
  [ConstraintRule.MaxCapacity]: ({ capacity }) => capacity !== undefined,
  [ConstraintRule.ConcurrentReservationRule]: ({ maxReservations }) => maxReservations !== undefined,
  [ConstraintRule.RestrictedTimes]: ({ daypartings = [] }) => daypartings.length > 0,
  [ConstraintRule.InPersonQRCodeActions]: ({ actions = [] }) => actions.length > 0,
  // A missing isAllowed counts as allowed, as in the form, so a passcode is needed then: AB1 is
  // too short, AB12 is enough. Without guests, none is needed.
  [ConstraintRule.AllowGuestAccess]: ({ isAllowed = true, passcode = '' }) => !isAllowed || passcode.length >= 4,
  ZombieEventRule: ({ skipEventAutoCount }) => skipEventAutoCount !== undefined,
  [WorkflowRule.RequireApproval]: ({ approvers = [] }) => approvers.length > 0,
}

/**
 * The rule to hand back. Of a stored one, only what people have changed is new. What doesn't go with its type was kept until
 * now, so that they could change their minds.
 */
export function finishRule(rule: ReservationRule, stored?: ReservationRule): ReservationRule {
  // Compares with the opened rule, not the stored one. Otherwise the defaults that openRule fills
  // in would pass for changes and a rule would be rewritten just by being looked at.
  if (stored && isSameRule(openRule(stored), rule)) return stored
  const { category, type, value, name, description } = rule
  // Only a rule that becomes a visitor rule now is set to buildings. One that was stored with this
  // type keeps the places it has.
  const isForBuildings = isVisitorRule(type) && stored?.type !== type
  // The order counts: the fields below overwrite those of the draft. Undefined marks a field for
  // removal, so a name of nothing but spaces disappears, and so does excludeSubResource once the
  // rule isn't about a building's capacity.
  const finished: ReservationRule = {
    ...(category === Checkpoint ? mendWindow(rule, stored) : rule),
    name: name?.trim() || undefined,
    description: description?.trim() || undefined,
    ...(!canHaveTargets(rule) && { targets: [] }),
    ...(isForBuildings && { resourceTypes: [ResourceType.Building], resourceSubTypes: [] }),
    excludeSubResource: isBuildingCapacity(rule) ? (rule.excludeSubResource ?? false) : undefined,
    allowVisitorReservations: type === ConstraintRule.AllowVisitorReservations ? (value?.enabled ?? true) : undefined,
  }
  // Removes undefined fields at the top level only. Those inside the value stay, as do null, false
  // and empty lists, so the emptied targets above are still handed back.
  return Object.fromEntries(
    Object.entries(finished).filter(([, field]) => field !== undefined),
  ) as unknown as ReservationRule
}

/** What is missing and what is undefined says the same. */
export const isSameRule = (one: ReservationRule, other: ReservationRule): boolean =>
  Object.keys(findChangedFields(one, other)).length === 0

/** Guests and visitors have no account by which a rule could name them. */
export const canHaveTargets = ({ type }: Pick<ReservationRule, 'type'>): boolean =>
  ruleChoices.getConstraintItem(type)?.supportTargets !== false

/** Only these can leave out what is booked inside. */
export const isBuildingCapacity = ({ type, resourceTypes }: ReservationRule): boolean =>
  type === ConstraintRule.MaxCapacity && resourceTypes?.join() === ResourceType.Building
