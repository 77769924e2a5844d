/*
 * Checks when a profile link is given: the route must exist, and the profile must be one's own or
 * the menu must offer the section.
 */
import { expect, test } from 'vitest'
import { registerRoutes } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, maya } from '~/testing/people'
import { userProfileHelper } from './user-profile-helper'

const screen = async () => ({ default: () => null })

test('people see their own profile, and those of others as far as the menu offers them', async () => {
  // No route is registered yet, so there is no link even to her own profile.
  expect(await userProfileHelper.getUserProfileHref({ id: maya.id })).toBeNull()
  registerRoutes([
    { name: 'browse', url: '/browse', component: screen },
    { name: 'browse.userprofile', url: '/userprofile/{id}', component: screen },
  ])
  const { signInAs } = await startInstance({ people: [maya, hannah], as: maya })
  const href = `#!/browse/userprofile/${hannah.id}`
  expect(await userProfileHelper.getUserProfileHref({ id: hannah.id })).toBe(href)

  // The menu is remembered for Maya only.
  await signInAs(hannah)
  // From here on requests fail. Hannah's own link needs no menu and still works; Maya's needs it,
  // so it becomes null and a toast appears.
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  expect(await userProfileHelper.getUserProfileHref({ id: hannah.id })).toBe(href)
  expect(await userProfileHelper.getUserProfileHref({ id: maya.id })).toBeNull()
  expect(toasts.at(-1)?.message).toBe('Error getting user profile access permissions.')
})
