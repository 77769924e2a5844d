/*
 * Holds the rules that single rooms pick from, most of them for the kiln room. Several are built
 * by spreading an earlier one and replacing what differs, so whatToWear and lunchWhileItHeats must
 * stand above those that use them, and a change to either reaches all that don't override it.
 */
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { idOf } from '../core/ids'
import { maya } from '../people/pellandry'
import { firingForm } from './pellandry-form'
import { limit } from './pellandry-limits'

const { AttendeeUserType, ConstraintRule, RuleCategory, WorkflowRule } = ReservationEnums

/**
 * Also the base for the log, the form, the pictures and the lunch. Its category and both
 * compliances pass on to them unless they say otherwise.
 */
export const whatToWear: ReservationRule = {
  id: idOf('rule of the kiln room'),
  name: 'Closed shoes, tied hair',
  iconClass: 'icon-warning',
  category: RuleCategory.Checkpoint,
  type: 'Notice',
  value: { html: '<p>The kiln is hot on all sides. Wear closed shoes, and tie your hair.</p>' },
  organizerCompliance: 'Required',
  attendeeCompliance: 'RemoveAttendance',
}

/**
 * Needs an id of its own, since the spread would bring that of whatToWear. Both compliances stay
 * as strict as there.
 */
export const keepTheLog: ReservationRule = {
  ...whatToWear,
  id: idOf('rule about the kiln log'),
  name: 'The kiln log',
  iconClass: 'icon-user-property-note',
  type: 'Consent',
  value: {
    html: '<p>I write down each firing: when it began, how hot it was, and who stayed with it. Nobody leaves a lit kiln alone.</p>',
  },
}

/**
 * The html is a whole page with its own script, not a paragraph as in the others. It posts the
 * answers to the page around it.
 */
export const whatIsFired: ReservationRule = {
  ...whatToWear,
  id: idOf('rule about what is fired'),
  name: 'What goes into the kiln',
  iconClass: 'icon-list',
  type: 'Form',
  value: { html: firingForm },
  allowResponseEditing: true,
  editableUntil: 30,
  editableUntilOption: 'BeforeEventStart',
}

/** Whoever doesn't want to be in them still comes. */
export const picturesForTheNews: ReservationRule = {
  ...whatToWear,
  id: idOf('rule about pictures at the kiln'),
  name: 'Pictures for the news',
  iconClass: 'icon-user-property-camera',
  type: 'Consent',
  value: { html: '<p>Zainab takes pictures of the firing. Is it all right with you to be in them?</p>' },
  organizerCompliance: 'Optional',
  attendeeCompliance: 'Optional',
}

/**
 * The value is replaced and not merged, so no html is left from whatToWear. Both compliances are
 * loosened to 'Optional', which lunchIn and coffeeOnDemand take over.
 */
export const lunchWhileItHeats: ReservationRule = {
  ...whatToWear,
  id: idOf('rule about lunch at the kiln'),
  name: 'Lunch while it heats',
  iconClass: 'icon-poi-kitchen',
  type: 'Service',
  value: {
    serviceId: idOf('service Harbour kitchen'),
    serviceName: 'Harbour kitchen',
    menuId: idOf('menu Lunch buffet'),
    menuName: 'Lunch buffet',
  },
  organizerCompliance: 'Optional',
  attendeeCompliance: 'Optional',
}

/** The same menu as at the kiln. Each place has a rule of its own for it. */
export const lunchIn = (place: string): ReservationRule => ({
  ...lunchWhileItHeats,
  id: idOf(`rule about lunch in ${place}`),
  name: 'Lunch',
})

/**
 * Spreads the value as well, to keep the kitchen while the menu changes. menuId and menuName have
 * to change together.
 */
export const coffeeOnDemand: ReservationRule = {
  ...lunchWhileItHeats,
  id: idOf('rule about coffee'),
  name: 'Cake and coffee',
  value: { ...lunchWhileItHeats.value, menuId: idOf('menu Cake and coffee'), menuName: 'Cake and coffee' },
  checkpoint: ReservationEnums.CheckpointType.OnDemand,
  appliesTo: ReservationEnums.RuleAppliesTo.OrganizerOnly,
  validFromOption: 'Immediately',
  validTo: 30,
  validToOption: 'BeforeEventStart',
}

/**
 * Doesn't build on whatToWear, which would bring 'Required' for the organizer. This one speaks
 * only to external attendees.
 */
export const visitorsKeepBack: ReservationRule = {
  id: idOf('rule for visitors to the kiln room'),
  name: 'An arm’s length from the kiln',
  category: RuleCategory.Checkpoint,
  type: 'Consent',
  value: { html: '<p>Whoever visits the kiln room stays behind the yellow line, and touches nothing.</p>' },
  attendeeUserTypes: [AttendeeUserType.External],
  attendeeCompliance: 'RemoveAttendance',
}

/**
 * Takes id and name from the person's record, so both follow when that changes.
 */
export const mayaApproves: ReservationRule = {
  id: idOf('rule Maya approves'),
  category: RuleCategory.Workflow,
  type: WorkflowRule.RequireApproval,
  value: { approvers: [{ id: maya.id, name: maya.displayName, type: 'User' }] },
}

export const twoHours = limit(ConstraintRule.MaxReservationDuration, { minutes: 120 })

/**
 * Saturday and Sunday are in no entry. Other hours for some days would need a second entry beside
 * this one.
 */
export const weekdaysOnly = limit(ConstraintRule.RestrictedTimes, {
  daypartings: [
    { days: ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'], startTime: '00:00', endTime: '00:00' },
  ],
})

/**
 * Has the same type as the last rule in inHalyard but another value, so their ids differ.
 */
export const comeOrLoseIt = limit('ZombieEventRule', { action: ReservationEnums.ZombieAction.AutoCancel })

export const scanToComeAndGo = limit(ConstraintRule.InPersonQRCodeActions, { actions: ['CheckIn', 'End'] })

/**
 * The passcode is part of the value, so changing it also changes the rule's id.
 */
export const guestsMayBook = limit(ConstraintRule.AllowGuestAccess, { isAllowed: true, passcode: 'GLAZE7' })
