/*
 * Lists the kinds of rules that administrators can pick, with their labels, and names what follows
 * a checkpoint. The lists are built anew on every call, so features, switches and texts are read
 * at that moment. Limits come from one full list, from which the visitor rules are taken out for
 * places inside a building; looking up a single limit searches the full list. Names for triggers
 * are put together separately, from their results and labels.
 */
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { t } from '~/platform/texts/texts'
import { bookingSwitches } from '../settings/booking-switches'
import type { CheckpointTrigger } from './reservation-rule'

const { ConstraintRule, WorkflowRule, CheckpointType, ResourceType } = ReservationEnums

/** A kind of rule to choose. */
export interface RuleTypeItem {
  value: string
  label: string
  /** False where a rule can't hold for some people only. */
  supportTargets?: boolean
}

/** What administrators choose from when they make a rule. What rules say to everybody is in `rule-labels.ts`. */
export const ruleChoices = {
  /** The limits for a place of this type; without one, all of them. */
  getConstraintItems(resourceType?: string): RuleTypeItem[] {
    // Without a type nothing matches, so the full list stays. Building and Campus aren't in
    // `insideBuildings` either and keep the visitor rules.
    const isInsideBuilding = insideBuildings.some((type) => type === resourceType)
    return listConstraints().filter(({ value }) => !isInsideBuilding || !isVisitorRule(value))
  },
  // Searches without a type of place, so a visitor rule is found even if it was meant for a room.
  // Null comes back for an unknown type, and for guest access or the lock while they are switched
  // off.
  getConstraintItem: (type: string): RuleTypeItem | null =>
    ruleChoices.getConstraintItems().find(({ value }) => value === type) ?? null,

  getWorkflowItems: (): RuleTypeItem[] => [
    { value: WorkflowRule.RequireApproval, label: t('RESERVATIONS.RULES.TYPES.APPROVAL', 'Require approval') },
  ],
  // Null for types that aren't workflows, such as those of limits.
  getWorkflowItem: (type: string): RuleTypeItem | null =>
    ruleChoices.getWorkflowItems().find(({ value }) => value === type) ?? null,

  /** Who has a checkpoint. */
  getCheckpointLabel: (checkpoint: string | undefined): string =>
    checkpoint === CheckpointType.OnDemand
      ? t('RESERVATIONS.RULES.ON_DEMAND', 'Reservations that choose it')
      : t('RESERVATIONS.RULES.AT_RESERVATION', 'Every reservation'),

  /** What follows a checkpoint, for whoever hasn't given it a name. */
  getDefaultTriggerLabel(trigger: Partial<CheckpointTrigger> | null | undefined): string {
    if (!trigger) return ''
    // A given name wins; an empty one counts as none.
    if (trigger.name) return trigger.name
    const { checkpointResults = [], customLabels = [], operator } = trigger
    // The space at the end parts the results from the labels: "pass " and "and contains label a"
    // give "Checkpoint pass and contains label a".
    const results = checkpointResults.length > 0 ? `${checkpointResults.join(' or ').toLowerCase()} ` : ''
    return `Checkpoint ${results}${writeLabels(customLabels, operator)}`
  },
}

/** Stored as a name, so it stays English. */
function writeLabels(labels: readonly string[], operator: CheckpointTrigger['operator']): string {
  // Without labels the operator has nothing to refer to, so it is left out as well.
  if (labels.length === 0) return ''
  const contains = operator && { Contains: 'and contains', NotContains: 'and not contains' }[operator]
  // One label with `NotContains` gives "and not contains label a", two with `Contains` give "and
  // contains labels a or b". Without an operator only "a or b" is left.
  const introduction = contains ? `${contains} ${labels.length > 1 ? 'labels' : 'label'} ` : ''
  return `${introduction}${labels.join(' or ')}`
}

/**
 * A type added here loses the visitor rules in `getConstraintItems`.
 */
const insideBuildings = [
  RAZEnums.NetworkType.Floor,
  ResourceType.Zone,
  ResourceType.Room,
  ResourceType.Space,
  ResourceType.Poi,
]

/** These mean nothing for what lies in a building. */
export const isVisitorRule = (type: string): boolean => visitorRules.includes(type)

/**
 * Guest access isn't among these, so it stays on offer for a room while its feature is on.
 */
const visitorRules: readonly string[] = [
  ConstraintRule.AllowVisitorReservations,
  ConstraintRule.AllowVisitorDropIn,
  ConstraintRule.VisitorMultiCheckIn,
]

/**
 * The order here is the order of the choices, as the filter keeps it. Guest access comes first and
 * the lock last, each only while it is switched on; for guest access nothing but `true` counts.
 */
const listConstraints = (): RuleTypeItem[] => [
  // Guests and visitors have no account by which a rule could name them.
  ...(featureService.getFeature(FeatureEnums.Feature.ModuleReservationsGuestAccess) === true
    ? [
        {
          value: ConstraintRule.AllowGuestAccess,
          label: t('RESERVATIONS.RULES.TYPES.GUEST_ACCESS', 'Allow guest access'),
          supportTargets: false,
        },
      ]
    : []),
  { value: ConstraintRule.MaxCapacity, label: t('RESERVATIONS.RULES.TYPES.MAX_CAPACITY', 'Maximum capacity') },
  {
    value: ConstraintRule.MinReservationDuration,
    label: t('RESERVATIONS.RULES.TYPES.MIN_DURATION', 'Minimum duration'),
  },
  {
    value: ConstraintRule.MaxReservationDuration,
    label: t('RESERVATIONS.RULES.TYPES.MAX_DURATION', 'Maximum duration'),
  },
  {
    value: ConstraintRule.MinAdvanceBooking,
    label: t('RESERVATIONS.RULES.TYPES.MIN_ADVANCE', 'Minimum time ahead'),
  },
  {
    value: ConstraintRule.MaxAdvanceBooking,
    label: t('RESERVATIONS.RULES.TYPES.MAX_ADVANCE', 'Maximum time ahead'),
  },
  {
    value: ConstraintRule.MinDurationBetweenReservations,
    label: t('RESERVATIONS.RULES.TYPES.GAP', 'Time between reservations'),
  },
  { value: ConstraintRule.RestrictedTimes, label: t('RESERVATIONS.RULES.TYPES.TIMES', 'Days and hours') },
  {
    value: ConstraintRule.RecurrenceReservationRule,
    label: t('RESERVATIONS.RULES.TYPES.SERIES', 'Repeated reservations'),
  },
  {
    value: ConstraintRule.ConcurrentReservationRule,
    label: t('RESERVATIONS.RULES.TYPES.CONCURRENT', 'Reservations at the same time'),
  },
  {
    value: ConstraintRule.AllowVisitorReservations,
    label: t('RESERVATIONS.RULES.TYPES.VISITORS', 'Allow visitors'),
  },
  {
    value: ConstraintRule.AllowVisitorDropIn,
    label: t('RESERVATIONS.RULES.TYPES.DROP_IN', 'Allow visitors without an invitation'),
    supportTargets: false,
  },
  {
    value: ConstraintRule.VisitorMultiCheckIn,
    label: t('RESERVATIONS.RULES.TYPES.MULTI_CHECK_IN', 'Visitors check in more than once'),
    supportTargets: false,
  },
  { value: 'ZombieEventRule', label: t('RESERVATIONS.RULES.TYPES.MISSED', 'Reservations to which nobody comes') },
  {
    value: ConstraintRule.InPersonQRCodeActions,
    label: t('RESERVATIONS.RULES.TYPES.SCAN', 'Only by the code at the place'),
  },
  ...(bookingSwitches.isResourceLockEnabled()
    ? [
        {
          value: ConstraintRule.LockResourceWhileReserving,
          label: t('RESERVATIONS.RULES.TYPES.LOCK', 'Lock resources while reserving'),
          supportTargets: false,
        },
      ]
    : []),
]
