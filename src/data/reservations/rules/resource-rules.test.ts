/*
 * Checks, through `browseReservationUIService`, which rules hold for the signed-in person at a
 * place, and what follows for restrictions, approval and the actions open from afar. Rules are
 * built from a common limit of 120 minutes, with only the differing fields named. Scans and the
 * platform version change midway through a test, so the order of expectations matters.
 */
import { beforeEach, expect, test } from 'vitest'
import { userGroup } from '~instance/user-groups/user-group'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { __env } from '~/platform/environment'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { browseReservationUIService } from '../browse-reservation-ui-service'
import type { ReservationRule } from './reservation-rule'

/**
 * Made at the top level because the table of `test.each` reads its id while the file loads, before
 * `beforeEach` runs.
 */
const everyone = userGroup({ name: 'Everyone', type: 'System' })

beforeEach(async () => {
  await startInstance({ as: { ...jonas, groupIds: [everyone.id] }, userGroups: [everyone] })
  // Comes after the start, so that the preferences are those of the person signed in there.
  await userPreferenceHelper.refreshPreferences()
})

/**
 * The id is made from the changes, so rules that differ have different ids. The changes replace
 * whole fields: a new `value` drops the 120 minutes.
 */
const rule = (changes: Partial<ReservationRule>): ReservationRule => ({
  id: JSON.stringify(changes),
  category: 'Constraint',
  type: 'MaxReservationDuration',
  value: { minutes: 120 },
  ...changes,
})
const room = { id: 'room', type: 'Room', subType: 'MeetingRoom' }
const may = { startDate: '2026-05-01T00:00:00Z', endDate: '2026-05-31T23:59:59Z' }

test.each<[string, Partial<ReservationRule>, boolean]>([
  ['for everybody', {}, true],
  ['for their group', { targets: [{ id: everyone.id }], resourceTypes: ['Room'] }, true],
  ['for others', { targets: [{ id: 'others' }] }, false],
  ['for desks', { resourceTypes: ['Space'] }, false],
  ['for phone booths', { resourceSubTypes: ['PhoneBooth'] }, false],
  ['of another category', { category: 'Checkpoint' }, false],
  ['for that month', { ruleActiveDateRange: may }, true],
  ['for desks in that month', { ruleActiveDateRange: may, resourceTypes: ['Space'] }, false],
  ['that has ended', { ruleActiveDateRange: { ...may, endDate: '2026-05-14T07:59:59.999Z' } }, false],
  ['with an open end', { ruleActiveDateRange: { startDate: '2026-06-01T00:00:00Z' } }, true],
])('a rule %s', (_, changes, isHolding) => {
  // One millisecond after the end in "that has ended". The range with an open end starts only in
  // June and yet holds, because a range counts only with both ends.
  const date = new Date('2026-05-14T08:00:00Z')
  expect(browseReservationUIService.isValidRule(rule(changes), room, date, 'Constraint')).toBe(isHolding)
})

test('of what a place asks, the nearest comes first and replaces the others', () => {
  // The Building stands before the Floor, so the expected order can't come from the list itself.
  // The place's own 0 minutes lift the Floor's `MinAdvanceBooking`, the Campus rule is overridden,
  // and of the three durations only the Floor's 120 minutes may be left.
  const inherited = [
    rule({ sourceType: 'Building', value: { minutes: 240 } }),
    rule({ sourceType: 'Building' }),
    rule({ sourceType: 'Floor' }),
    rule({ sourceType: 'Floor', type: 'MinAdvanceBooking' }),
    rule({ sourceType: 'Campus', isOverridden: true, type: 'MaxCapacity' }),
  ]
  const own = [rule({ type: 'MinAdvanceBooking', value: { minutes: 0 } })]
  const place = { ...room, reservationRules: own, inheritedReservationRules: inherited }
  const restrictions = browseReservationUIService.getResourceRestrictions(place, true)
  expect(restrictions.map(({ type, value, sourceType }) => [type, value?.minutes, sourceType])).toEqual([
    ['MaxReservationDuration', 120, 'Floor'],
  ])
  expect(browseReservationUIService.getResourceRestriction('MaxReservationDuration', place)?.sourceType).toBe('Floor')
})

test('approvals count once the server knows them', () => {
  const place = { ...room, inheritedReservationRules: [rule({ category: 'Workflow', type: 'Approval' })] }
  // The version is read on every call, so the same place gives another answer after the change
  // below.
  __env.platformVersion = '8.2.0'
  expect(browseReservationUIService.isResourceRequireApproval(place)).toBe(false)
  __env.platformVersion = '8.3.0'
  expect(browseReservationUIService.isResourceRequireApproval(place)).toBe(true)
})

test('some things can only be done at the place, once its code was scanned', () => {
  const scan = (...actions: string[]) => rule({ type: 'InPersonQRCodeActions', value: { actions } })
  // Only the nearest rule of this type counts: `End` from the inherited one isn't added, so `end`
  // stays true below.
  const held = { ...room, reservationRules: [scan('Create', 'Cancel')], inheritedReservationRules: [scan('End')] }
  const { getResouceSupportedActions, getResourcePayload, setQrResourceLink } = browseReservationUIService
  setQrResourceLink('elsewhere', 'link')
  const fromAfar = { create: false, edit: true, end: true, cancel: false, checkin: true }
  expect(getResouceSupportedActions(held)).toEqual(fromAfar)
  expect(getResourcePayload(held.id)).toBeUndefined()
  expect(Object.values(getResouceSupportedActions(held, true))).not.toContain(false)
  // The link for `elsewhere` opened nothing here. The service keeps links, so what is expected
  // before the scan has to stand above this line.
  setQrResourceLink(held.id, 'link')
  expect(Object.values(getResouceSupportedActions(held))).not.toContain(false)
  expect(getResourcePayload(held.id)).toEqual({ resourceLinkId: 'link' })
})
