// @vitest-environment node
import { expect, test } from 'vitest'
import { inheritPeople } from './inherited-people'
import type { PlacePermission, Resource } from './resource'

const group = (targetId: string, name = targetId): PlacePermission => ({ targetId, targetType: 'UserGroup', name })

test.each<[Partial<Resource>, string]>([
  [{}, ''],
  [{ inheritedAccessControlPermissions: [group('potters')] }, 'potters'],
  [
    {
      accessControlPermissions: [group('glazers'), group('potters', 'own')],
      inheritedAccessControlPermissions: [group('potters'), group('movers')],
    },
    'glazers own movers',
  ],
  [
    {
      accessControlPermissionSetting: 'Explicit',
      accessControlPermissions: [group('glazers')],
      inheritedAccessControlPermissions: [group('potters')],
    },
    'glazers',
  ],
])('whoever can book in %o can in what is put there: %s', (parent, names) => {
  const people = inheritPeople(parent as Resource, 'accessControl')
  expect(people.map(({ name }) => name).join(' ')).toBe(names)
})
