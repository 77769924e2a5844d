import { expect, test, vi } from 'vitest'
import { millYard } from '~instance/organisation/locations'
import { organisation } from '~instance/organisation/organisation'
import { maya } from '~instance/organisation/people'
import { consoleFrame } from '~/data/extensions/console-frame'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { getDestination } from '~/platform/router/page-address'
import { authorizationService } from '~/platform/session/current-user'
import { sessionService } from '~/platform/session/session-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { profileMenu } from './profile-menu'

registerDialogs({ umEditUser: async () => ({ default: () => null }) })

/** Somebody opens their profile, chooses another home location and saves. */
async function moveHomeTo(homeNetworkId: string) {
  const editing = profileMenu.editProfile(maya.id)
  await vi.waitFor(() =>
    expect(openDialogs[0]?.props.resolve).toEqual({ model: { id: maya.id, fromUserProfile: true } }),
  )
  openDialogs[0]?.props.close({ id: maya.id, homeNetworkId })
  await editing
}

test('whoever moves home works there from then on, or stays when the server can’t be reached', async () => {
  await startInstance({ ...organisation, as: maya })
  await sessionService.refreshUserSession()
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await moveHomeTo(millYard)
  expect([getDestination(), consoleFrame.isLoading()]).toEqual([undefined, false])
  expect(toasts.at(-1)?.message).toMatch(/^You are still where you were/)

  globalThis.fetch = fetch
  await moveHomeTo(millYard)
  expect(authorizationService.getCurrentUser()?.networkName).toBe('Mill Yard')
  expect(getDestination()).toBe('/console/#!/')
})
