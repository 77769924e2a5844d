/*
 * Follows rules through the life of a draft: a kind is chosen, a stored rule is opened,
 * completeness is judged and the draft is finished. Drafts for new rules come from `fresh`, which
 * goes through chooseKind itself, so their start values and ids are those that the editor gets.
 * Several tests compare by identity with toBe, because an untouched rule has to come back as the
 * very same object. The last tests look at when a checkpoint opens and closes, in minutes and with
 * an option that says from where they count.
 */
import { expect, test } from 'vitest'
import type { ReservationRule, RuleValue } from '~/data/reservations/rules/reservation-rule'
import { chooseAsked } from '../checkpoint/checkpoint-draft'
import { chooseOpening, mendWindow } from '../checkpoint/checkpoint-window'
import { chooseKind, finishRule, isRuleComplete, isSameRule, openRule } from './rule-draft'

/**
 * The label stays empty because chooseKind reads only category and type.
 */
const kind = (type: string, category = 'Constraint') => ({ type, category, label: '' })
const checkpoint = (type: string) => kind(type, 'Checkpoint')
/**
 * Without a rule before it, chooseKind makes an id and copies the start values of the type.
 */
const fresh = (type: string, category?: string) => chooseKind(undefined, kind(type, category))

// A 0 counts as said, while undefined doesn't: a capacity of 0 passes and a missing one fails.
// LockResourceWhileReserving passes with an empty value because isSaid has no entry for it. The
// passcode AB1 fails with three characters where four are needed. The last form address passes
// without a scheme, although its port brings a colon too.
test.each<[string, string, RuleValue, boolean]>([
  ['Constraint', 'MaxCapacity', { capacity: undefined, unit: 'percentage' }, false],
  ['Constraint', 'MaxCapacity', { capacity: 0 }, true],
  ['Constraint', 'MaxReservationDuration', {}, false],
  ['Constraint', 'MaxReservationDuration', { minutes: 0 }, true],
  ['Constraint', 'LockResourceWhileReserving', {}, true],
  ['Constraint', 'AllowGuestAccess', { isAllowed: true, passcode: 'AB1' }, false],
  ['Constraint', 'AllowGuestAccess', { isAllowed: false }, true],
  ['Constraint', 'InPersonQRCodeActions', { actions: [] }, false],
  ['Constraint', 'RestrictedTimes', {}, false],
  ['Workflow', 'Approval', { approvers: [] }, false],
  ['Workflow', 'Approval', { approvers: [{ id: 'maya' }] }, true],
  ['Checkpoint', 'Notice', { serviceId: '', menuId: '' }, false],
  ['Checkpoint', 'Notice', { html: '<p>Hot</p>' }, true],
  ['Checkpoint', 'Form', { url: 'javascript:alert(1)' }, false],
  ['Checkpoint', 'Form', { url: 'file:///etc/passwd' }, false],
  ['Checkpoint', 'Form', { url: 'forms.example:8080/Kiln' }, true],
  ['Checkpoint', 'Service', { serviceId: 'kitchen' }, false],
  ['Checkpoint', 'Service', { serviceId: 'kitchen', menuId: 'lunch' }, true],
])('%s %s with %o can be saved: %s', (category, type, value, expected) => {
  // There is no ruleActiveDateRange, so both ends are missing alike and the period counts as
  // whole. The outcome depends on type and value alone.
  expect(isRuleComplete({ id: '1', category, type, value })).toBe(expected)
})

test('a look at other kinds changes nothing about whom and what a rule is for', () => {
  // None of these is what a visitor rule ends up with, so the test can tell an overwritten scope
  // from one that was kept.
  const scope = { resourceTypes: ['Room'], resourceSubTypes: ['PhoneBooth'], targets: [{ id: 'potters' }] }
  const start = { ...fresh('MaxReservationDuration'), ...scope }
  const forVisitors = chooseKind(start, kind('AllowVisitorReservations'))
  // The building is put in only by finishRule. The draft `forVisitors` itself still holds Room and
  // PhoneBooth, which the way back below depends on.
  expect(finishRule(forVisitors)).toMatchObject({
    resourceTypes: ['Building'],
    resourceSubTypes: [],
    value: { enabled: true },
    allowVisitorReservations: true,
  })
  // Goes on from the unfinished draft, through a checkpoint and back to a limit. The exact
  // comparison below also shows that neither the checkpoint's own fields nor
  // allowVisitorReservations stay behind. MaxAdvanceBooking has no start value, so the minutes are
  // set by hand.
  const back = chooseKind(chooseKind(forVisitors, checkpoint('Service')), kind('MaxAdvanceBooking'))
  expect(finishRule({ ...back, value: { minutes: 60 } })).toEqual({
    ...scope,
    id: start.id,
    category: 'Constraint',
    type: 'MaxAdvanceBooking',
    value: { minutes: 60 },
  })
})

test('only a building’s capacity can leave out what is booked in it', () => {
  const capacity = { ...fresh('MaxCapacity'), resourceTypes: ['Building'] }
  expect(finishRule(capacity).excludeSubResource).toBe(false)
  // Joined, the types read "Building,Floor", which isn't "Building". The field then becomes
  // undefined, although it was true, and finishRule drops it.
  const wider = { ...capacity, excludeSubResource: true, resourceTypes: ['Building', 'Floor'] }
  expect(finishRule(wider)).not.toHaveProperty('excludeSubResource')
})

test('of a stored checkpoint only what people have changed is new, and of an old rule for missed dates what they saw', () => {
  const stored: ReservationRule = {
    id: 'hatch',
    category: 'Checkpoint',
    type: 'Consent',
    value: { html: '<p>Mind the hatch</p>' },
    attendeeUserTypes: ['User', 'External'],
    externalSubTypes: { visitor: ['contractor'] },
    targets: [{ id: 'potters', type: 'UserGroup' }],
    triggers: [],
  }
  // Identity matters here: a draft equal to the opened rule gives back the stored object, not a
  // copy.
  expect(finishRule(openRule(stored), stored)).toBe(stored)
  const description = 'It is heavy'
  // A changed description makes a new object, but the window isn't mended into it: the stored rule
  // has no validFrom or validTo, and none may appear.
  expect(finishRule({ ...openRule(stored), description }, stored)).toEqual({ ...stored, description })

  const missed = { id: 'missed', category: 'Constraint', type: 'ZombieEventRule', value: { skipEventAutoCount: 0 } }
  // The stored 0 is shown as 2, and the missing action as AutoCancel.
  expect(openRule(missed).value).toEqual({ action: 'AutoCancel', skipEventAutoCount: 2 })
  // finishRule compares with the opened form of the stored rule, so what opening filled in doesn't
  // count as a change.
  expect(isSameRule(finishRule(openRule(missed), missed), missed)).toBe(true)
})

test('each type of checkpoint asks whom it can ask', () => {
  const notice = fresh('Notice', 'Checkpoint')
  // 10_080 minutes are 7 days of 1,440 minutes each.
  expect(notice).toMatchObject({ validFrom: 10_080, validTo: 30, attendeeCompliance: 'RemoveAttendance', value: {} })
  // The cast lets a trigger with nothing but an id stand in for a whole one, since the test only
  // looks at whether it is kept.
  const withVisitors = { ...notice, ...chooseAsked(notice, 'All'), triggers: [{ id: 'trigger' }] as never }
  expect(withVisitors).toMatchObject({ attendeeUserTypes: ['User', 'External'], externalTypes: ['Visitor'] })
  const order = chooseKind(withVisitors, checkpoint('Service'))
  expect(finishRule(order)).toMatchObject({ attendeeCompliance: 'Optional', value: {} })
  expect(finishRule(order)).not.toHaveProperty('externalTypes')
  // The same type again returns the same object, so clicking the current kind loses nothing.
  expect(chooseKind(withVisitors, checkpoint('Notice'))).toBe(withVisitors)
  // From an order to a form, the name goes and the triggers stay. From the form to a notice,
  // further down, the triggers go too.
  const form = chooseKind({ ...order, value: { menuId: 'lunch' }, name: 'Lunch' }, checkpoint('Form'))
  expect(form).toMatchObject({ name: undefined, triggers: [{ id: 'trigger' }] })
  expect(finishRule(form).value?.menuId).toBeUndefined()
  expect(chooseKind(form, checkpoint('Notice')).triggers).toEqual([])
})

const before = 'BeforeEventStart'
const after = 'AfterEventStart'

// Each row has opening and closing with their options, then the two numbers expected. Opening and
// closing both 60 after the start moves the closing to 70. Closing 10 before, when it opens only 5
// before, becomes 1 before. If both are 1 before, there is no later minute left before the start,
// so the opening moves to 2 instead.
test.each([
  ['opens after the start and closes when it opens', [60, after, 60, after], [60, 70]],
  ['closes before it opens', [5, before, 10, before], [5, 1]],
  ['opens and closes a minute before the start', [1, before, 1, before], [2, 1]],
  ['opens for less than a minute', [0, before, 30, after], [1, 30]],
  ['opens at once', [0, 'Immediately', 30, before], [0, 30]],
  ['stays open for a while', [5, before, 10, 'AfterCheckpointValid'], [5, 10]],
] as const)(
  'a checkpoint that %s is put right',
  (_, [validFrom, validFromOption, validTo, validToOption], expected) => {
    const rule = { ...fresh('Form', 'Checkpoint'), validFrom, validFromOption, validTo, validToOption }
    const mended = mendWindow(rule)
    expect([mended.validFrom, mended.validTo]).toEqual(expected)
    // With the same window already stored, nothing is mended and the object itself comes back,
    // even though the window is one of those put right above.
    expect(mendWindow(rule, rule)).toBe(rule)
  },
)

test('another opening takes closing along, and begins with a week', () => {
  // The result holds only the fields to change. Closing before the start can't follow an opening
  // after it, so closing now counts from the opening. The 60 minutes stay and aren't mentioned.
  expect(chooseOpening({ validFrom: 60, validToOption: before }, after)).toEqual({
    validFromOption: after,
    validToOption: 'AfterCheckpointValid',
  })
  // An immediate opening has 0 minutes, which gives no useful distance before the start, so a week
  // of 10_080 minutes is put in.
  expect(chooseOpening({ validFrom: 0, validFromOption: 'Immediately' }, before)).toEqual({
    validFromOption: before,
    validFrom: 10_080,
  })
})
