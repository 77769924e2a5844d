/*
 * Holds the booking rules that several places share, as lists for a location, a floor or a room.
 * Plain constraints come from limit(), while checkpoints and approvals are written out whole with
 * an id of their own. Durations are in minutes, so 90 * 1440 = 129,600 stands for 90 days.
 */
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { idOf } from '../core/ids'
import { fromNow } from '../core/times'

const { AttendeeUserType, ConstraintRule, ResourceType, RuleCategory, WorkflowRule, ZombieAction } = ReservationEnums

/**
 * The id comes from the type and the value alone, so two calls with the same of both give the same
 * id. What is spread on afterwards, such as targets or resourceTypes, doesn't change it: 120
 * minutes on the loft floor and twoHours in the other rules share one. The order of keys in the
 * value counts too, as JSON.stringify keeps it.
 */
export const limit = (type: string, value: ReservationRule['value'] = {}): ReservationRule => ({
  id: idOf(`rule ${type} ${JSON.stringify(value)}`),
  category: RuleCategory.Constraint,
  type,
  value,
})

/** For the whole coast. Some buildings there say otherwise. */
export const onTheCoast: ReservationRule[] = [
  limit(ConstraintRule.MinReservationDuration, { minutes: 30 }),
  limit(ConstraintRule.MaxReservationDuration, { minutes: 480 }),
  limit(ConstraintRule.MaxAdvanceBooking, { minutes: 90 * 1440 }),
  limit(ConstraintRule.RecurrenceReservationRule, { maxOccurrences: 12, maxLength: 91 }),
  limit(ConstraintRule.AllowVisitorDropIn, { isAllowed: true, confirmation: 'Any', timeoutAction: 'Cancel' }),
  limit(ConstraintRule.VisitorMultiCheckIn, { enabled: false }),
  {
    id: idOf('rule about the tide'),
    name: 'High tide',
    description: 'The lower path is under water twice a day.',
    category: RuleCategory.Checkpoint,
    type: 'Notice',
    value: { html: '<p>Look at the tide table before you come by the lower path.</p>' },
    organizerCompliance: 'Optional',
    attendeeCompliance: 'Optional',
  },
  // Of a newer server than the client knows.
  limit('QuietHours', { minutes: 90 }),
]

/**
 * Allows 240 minutes where the coast allows 480, and turns on the repeated check-in of visitors
 * that is off there. The consent names its groups by the text their ids are made from, so that
 * text must stay the same as where the groups are made.
 */
export const inTheLoft: ReservationRule[] = [
  limit(ConstraintRule.MaxReservationDuration, { minutes: 240 }),
  limit(ConstraintRule.MaxCapacity, { capacity: 80, unit: 'percentage' }),
  limit(ConstraintRule.ConcurrentReservationRule, { maxReservations: 2 }),
  { ...limit(ConstraintRule.AllowVisitorReservations, { enabled: true }), allowVisitorReservations: true },
  limit(ConstraintRule.VisitorMultiCheckIn, { enabled: true }),
  {
    id: idOf('rule for suppliers in the loft'),
    name: 'Mind the hatch',
    category: RuleCategory.Checkpoint,
    type: 'Consent',
    value: { html: '<p>I keep the hatch to the quay closed, and lift nothing through it alone.</p>' },
    attendeeUserTypes: [AttendeeUserType.User, AttendeeUserType.External],
    externalTypes: ['Visitor'],
    externalSubTypes: { visitor: ['Supplier', 'Courier'] },
    targets: [
      { id: idOf('group House team'), name: 'House team', type: 'UserGroup' },
      { id: idOf('group First aiders'), name: 'First aiders', type: 'UserGroup' },
    ],
    organizerCompliance: 'Optional',
    attendeeCompliance: 'Required',
  },
]

/**
 * Written out whole, because limit() would file it under constraints. The approver's id is made
 * from text here, so it has to match the text behind that person's own id.
 */
export const inTheNetStore: ReservationRule[] = [
  {
    id: idOf('rule Isla approves'),
    category: RuleCategory.Workflow,
    type: WorkflowRule.RequireApproval,
    value: { approvers: [{ id: idOf('person Isla Macrae'), name: 'Isla Macrae', type: 'User' }] },
  },
]

/** Only for rooms: at the desks there, the building's limit holds. */
export const onTheLoftFloor: ReservationRule[] = [
  { ...limit(ConstraintRule.MaxReservationDuration, { minutes: 120 }), resourceTypes: [ResourceType.Room] },
  limit(ConstraintRule.MinDurationBetweenReservations, { minutes: 10 }),
]

/**
 * Each extra belongs to its own entry only: the group to the first, the dates to the second. Those
 * dates are counted when the module loads, and lie 7 days apart, from day 20 to day 27.
 */
export const inHalyard: ReservationRule[] = [
  {
    ...limit(ConstraintRule.MaxReservationDuration, { minutes: 0 }),
    targets: [{ id: idOf('group House team'), name: 'House team', type: 'UserGroup' }],
  },
  {
    ...limit(ConstraintRule.MinAdvanceBooking, { minutes: 120 }),
    name: 'While the floor is oiled',
    ruleActiveDateRange: { startDate: fromNow({ days: 20 }), endDate: fromNow({ days: 27 }) },
  },
  limit('ZombieEventRule', {
    action: ZombieAction.AutoCancelIfNoVirtualConference,
    skipEventAutoCount: 3,
    checkinAction: 'StartMeeting',
  }),
]
