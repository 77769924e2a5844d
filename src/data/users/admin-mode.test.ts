import { afterEach, expect, test, vi } from 'vitest'
import { consoleFrame } from '~/data/extensions/console-frame'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { getDestination } from '~/platform/router/page-address'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas, maya, ownAccount } from '~/testing/people'
import { adminMode } from './admin-mode'

registerDialogs({ confirmationModal: async () => ({ default: () => null }) })
afterEach(() => vi.useRealTimers())

test('administrators go on to the older pages after a question, where their account has them', async () => {
  const accounts = [{ ...ownAccount, features: { [FeatureEnums.Feature.AdminMode]: true } }]
  const { signInAs } = await startInstance({ accounts, people: [maya], as: jonas })
  await featureService.refreshFeatures()
  expect(adminMode.isOffered()).toBe(false)
  await signInAs(maya)
  await featureService.refreshFeatures()
  expect(adminMode.isOffered()).toBe(true)

  vi.useFakeTimers({ toFake: ['setTimeout'], shouldAdvanceTime: true })
  const { fetch } = globalThis
  let dashboard = (): Response => {
    throw new TypeError('Failed to fetch')
  }
  globalThis.fetch = async (input, init) =>
    new Request(input, init).url.endsWith('/app/dashboard.aspx') ? dashboard() : fetch(input, init)
  const open = async () => {
    const opening = adminMode.adminModeClick()
    openDialogs[0]?.props.close(true)
    await opening
    const destination = getDestination()
    // After a while the page may leave again.
    vi.advanceTimersByTime(5000)
    return destination
  }
  expect(await open()).toBeUndefined()
  expect(toasts.at(-1)?.message).toMatch(/^Administrator mode didn’t open/)
  expect(consoleFrame.isLoading()).toBe(false)

  dashboard = () => new Response("var advanceURL = 'about:blank'; advanceURL = 'https://old.example/a'; x = 'b';")
  expect(await open()).toBe('https://old.example/a')
  dashboard = () => new Response('<html>')
  expect(await open()).toBe('http://127.0.0.1/tesmira/default.aspx')
})
