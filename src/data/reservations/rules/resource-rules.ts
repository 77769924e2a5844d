import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { bookingSwitches } from '../settings/booking-switches'
import type { Checkpoint } from './checkpoint'
import type { ReservationRule } from './reservation-rule'
import { reservationRuleHelper } from './rule-labels'
import { findRulesInForce, isHolding, type RuledPlace } from './rules-in-force'

const { RuleCategory, WorkflowRule } = ReservationEnums

/** A booking with the checkpoints that somebody can do now, as `processCheckpoints` finds them. */
interface WithCheckpointModel {
  checkpointModel?: { activeCheckpoints: Pick<Checkpoint, 'reservationRule'>[] }
}

/** What is asked of the signed-in person when they book a place. */
export const resourceRules = {
  /** Without a date, rules for some time hold as well. */
  isValidRule(rule: ReservationRule, place: RuledPlace, date?: Date, category?: string): boolean {
    if (category && rule.category !== category) return false
    if (rule.type === WorkflowRule.RequireApproval && !bookingSwitches.isApprovalEnabled()) return false
    return isHolding(rule, place, { personIds: getMyIds(), date })
  },

  /** The nearest first. To show them, leave out what says the same again. */
  getResourceRules(place: RuledPlace, removeDuplicates = false, date?: Date, category?: string): ReservationRule[] {
    const rules = findRulesInForce(place, { personIds: getMyIds(), date }).filter((rule) =>
      resourceRules.isValidRule(rule, place, date, category),
    )
    if (!removeDuplicates) return rules
    return rules.filter(
      (rule, index) =>
        reservationRuleHelper.isKnownRule(rule) && rules.findIndex((other) => saysTheSame(other, rule)) === index,
    )
  },

  /** Limits, then approvals. */
  getResourceRestrictions: (place: RuledPlace, removeDuplicates = false, date?: Date): ReservationRule[] =>
    [RuleCategory.Constraint, RuleCategory.Workflow].flatMap((category) =>
      resourceRules.getResourceRules(place, removeDuplicates, date, category),
    ),

  /** The one of its kind that counts for a booking that begins then: now, unless given. */
  getResourceRestriction: (type: string, place: RuledPlace, date = new Date()): ReservationRule | undefined =>
    resourceRules.getResourceRestrictions(place, false, date).find((rule) => rule.type === type),

  /** Whether somebody else has to allow a booking. */
  isResourceRequireApproval: (place: RuledPlace | null | undefined, date?: Date): boolean =>
    place
      ? resourceRules
          .getResourceRestrictions(place, true, date)
          .some(({ type }) => type === WorkflowRule.RequireApproval)
      : false,

  /** Whether somebody still has to allow a booking that was made. */
  approvalCheckpointsExist: (event: WithCheckpointModel | null | undefined): boolean =>
    event?.checkpointModel?.activeCheckpoints.some(
      ({ reservationRule }) => reservationRule?.type === WorkflowRule.RequireApproval,
    ) ?? false,
}

/** Mine, and those of my groups. */
function getMyIds(): string[] {
  const me = userPreferenceHelper.getCurrentUser()
  return [...(me ? [me.id] : []), ...(me?.memberships ?? []).map(({ id }) => id)]
}

/** Every checkpoint is something of its own to do. */
function saysTheSame(one: ReservationRule, other: ReservationRule): boolean {
  if (one.id === other.id) return true
  if (one.category === RuleCategory.Checkpoint || other.category === RuleCategory.Checkpoint) return false
  return reservationRuleHelper.getConstraintLabel(one) === reservationRuleHelper.getConstraintLabel(other)
}
