import { expect, test, vi } from 'vitest'
import { person } from '~instance/people/person'
import { consoleFrame } from '~/data/extensions/console-frame'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { getDestination } from '~/platform/router/page-address'
import { authorizationService } from '~/platform/session/authorization-service'
import { sessionService } from '~/platform/session/session-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, kilnside, locations, maya, millYard, newAccount } from '~/testing/people'
import { moveTo } from './place-of-work'
import { profileMenu } from './profile-menu'

const dialog = async () => ({ default: () => null })
registerDialogs({ umEditUser: dialog, confirmationModal: dialog, changeAccountModal: dialog })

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
  await startInstance({ locations, as: maya })
  await sessionService.refreshUserSession()
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await moveHomeTo(millYard.id)
  expect([getDestination(), consoleFrame.isLoading()]).toEqual([undefined, false])
  expect(toasts.at(-1)?.message).toMatch(/^You are still where you were/)

  globalThis.fetch = fetch
  await moveHomeTo(millYard.id)
  expect(authorizationService.getCurrentUser()?.networkName).toBe('Mill Yard')
  expect(getDestination()).toBe('/console/#!/')
})

test('whoever works elsewhere than at home stays there when they change something else', async () => {
  await startInstance({ locations, as: maya })
  await moveTo({ currentNetworkId: millYard.id })
  await moveHomeTo(maya.homeNetworkId)
  expect(sessionService.getUserSession().currentNetworkId).toBe(millYard.id)
})

test('people go on in another account, or stay as they were when the way there is blocked', async () => {
  const lea = person({
    firstName: 'Léa',
    lastName: 'Fontaine',
    homeNetworkId: harbourHouse.id,
    otherAccounts: [{ accountId: newAccount.id, homeNetworkId: kilnside.id, rights: [] }],
  })
  await startInstance({ locations: [...locations, kilnside], as: lea })
  await sessionService.refreshUserSession()
  const before = { ...sessionService.getUserSession() }
  const { id, name } = newAccount
  const switchTo = async (answer: 'close' | 'dismiss') => {
    const switching = profileMenu.switchAccountClick()
    const { props } = await vi.waitUntil(() => openDialogs[0])
    Object.assign(Reflect.get(props.resolve, 'account'), { id, name })
    if (answer === 'close') props.close(true)
    else props.dismiss()
    await switching
  }
  const { fetch } = globalThis
  const sent = vi.spyOn(globalThis, 'fetch')
  await switchTo('dismiss')
  expect(sent).not.toHaveBeenCalled()

  // The server moves, but no new access token comes.
  sent.mockImplementation((input, init) =>
    new Request(input, init).url.endsWith('/jwt/core') ? Promise.reject(new TypeError('Failed')) : fetch(input, init),
  )
  await switchTo('close')
  expect(sessionService.getUserSession()).toEqual(before)
  expect([consoleFrame.isLoading(), authorizationService.getCurrentUser()?.accountName]).toEqual([false, 'Pellandry'])
  expect(toasts.at(-1)?.message).toMatch(/^You are still where you were/)

  sent.mockRestore()
  await switchTo('close')
  expect(authorizationService.getCurrentUser()?.accountName).toBe('Kilnside')
})

test('people part from an outside product only after a question, and hear whether it worked', async () => {
  await startInstance({ as: maya })
  integrationDetails.write({ sessionData: { type: 'outlookplugin' }, canUnlinkCurrentUser: true })
  const { fetch } = globalThis
  const sent = vi.spyOn(globalThis, 'fetch')
  const disconnect = async (answer: 'close' | 'dismiss') => {
    const disconnecting = profileMenu.unlinkIntegrationUser('Outlook Plug-in')
    const question = await vi.waitUntil(() => openDialogs[0])
    expect(sent).not.toHaveBeenCalled()
    if (answer === 'close') question.props.close(true)
    else question.props.dismiss()
    await disconnecting
    return toasts.at(-1)?.message
  }
  const before = toasts.at(-1)?.message
  expect(await disconnect('dismiss')).toBe(before)
  expect(sent).not.toHaveBeenCalled()

  sent.mockRejectedValue(new TypeError('Failed to fetch'))
  expect(await disconnect('close')).toBe(
    'There was an error when disconnecting from Outlook Plug-in. Please try again.',
  )
  expect(profileMenu.getIntegrationName()).toBe('Outlook Plug-in')

  sent.mockReset().mockImplementation(fetch)
  expect(await disconnect('close')).toBe('Your account has successfully been disconnected from Outlook Plug-in.')
  expect(profileMenu.getIntegrationName()).toBeUndefined()
})
