/*
 * Covers how roles are ranked and named, who may edit whom, the lists of roles to choose from, and
 * the labels of membership rules. Permissions are mocked, so no instance is started.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { UserRole } from './user'
import { getAttributesRulesLabel } from './user-labels'
import {
  canEditUser,
  getHighestRole,
  getHighestUserRole,
  getUserRoleItems,
  getUserRoleItemsForUserRequests,
} from './user-roles'

// Otherwise the permissions mocked for one case would carry over into the next.
afterEach(() => void vi.restoreAllMocks())

const role = (value: string, more: Partial<UserRole> = {}): UserRole => ({ value, name: value, ...more })

test('the highest role is the last of the highest kind; what is inherited counts only for its name', () => {
  // They differ only in their location, so `toBe` can tell that the last one was chosen.
  const [here, there] = ['here', 'there'].map((networkId) => role('NetworkAdmin', { networkId }))
  // `getHighestRole` skips the inherited role and finds the publisher, while `getHighestUserRole`
  // counts it and names the account admin.
  const roles = [role('accountadmin', { inherited: true }), role('publisher')]
  expect(getHighestRole(roles)).toBe(roles[1])
  expect(getHighestRole([role('viewer')])).toBeUndefined()
  expect(getHighestRole([here!, there!])).toBe(there)
  expect([roles, [here!, role('publisher')], []].map(getHighestUserRole)).toEqual([
    'accountadmin',
    'Location Admin',
    'Viewer',
  ])
})

test.each([
  ['portal admin', { isPortalAdmin: true }, 'true,true,true,true'],
  ['accounts admin', { isAccountsAdmin: true }, 'false,true,false,true'],
  ['account owner', { isAccountOwner: true }, 'false,false,true,true'],
  ['location admin', {}, 'false,false,false,true'],
])('a %s changes whoever isn’t above them', (_, rights: Record<string, boolean>, expected) => {
  // Rights that a row doesn't mention are mocked as false, so each case has exactly the ones it
  // lists.
  for (const name of ['isPortalAdmin', 'isAccountsAdmin', 'isAccountOwner'] as const) {
    vi.spyOn(permissionHelper, name).mockReturnValue(rights[name] ?? false)
  }
  // The expected values follow this order. The second person has two roles, and the higher one
  // decides: an account owner may not change them.
  const others = [
    [role('PortalAdmin')],
    [role('accountadmin'), role('networkadmin')],
    [role('accountowner')],
    [role('publisher'), role('viewer')],
  ]
  expect(others.map((roles) => canEditUser({ roles })).join()).toBe(expected)
})

test('each caller has lists of roles of its own, and those for newcomers know no viewers', () => {
  getUserRoleItems().pop()
  // Still seven, because each call builds a new array and the `pop` above shortened only its own.
  // For newcomers the viewer has no key and drops out, which leaves the author last.
  expect(getUserRoleItems()).toHaveLength(7)
  expect(getUserRoleItemsForUserRequests().at(-1)).toEqual({ label: 'Author', name: 'Author', value: 'Author' })
})

test.each([
  [
    { property: 'department', displayName: 'Department', operator: 'Equal', values: ['A', 'B'] },
    'Users Department = ‘A and B‘',
  ],
  [{ property: 'department', operator: 'Match', values: [] }, 'Users department matching'],
  [undefined, ''],
])('rule %#', (rule, label) => expect(getAttributesRulesLabel(rule)).toBe(label))
