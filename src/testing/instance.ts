import { vi } from 'vitest'
import { createInstance } from '~instance/instance'
import { configurationFor } from '~instance/core/host-names'
import type { Organisation } from '~instance/core/data'
import type { Person } from '~instance/core/person'
import { setGlobalConfigData } from '~/platform/environment'
import { configurationService } from '~/platform/requests/configuration-service'
import { clearLoginDetails } from '~/platform/session/login-details'
import { sessionService } from '~/platform/session/session-service'
import '~/start/connections'
import { takeWayIn } from '~/start/ways-in'
import { newAccount, ownAccount } from './people'

let underWay = 0

/** Resolves when all requests have their answers, and what followed from them has been done. For what mustn’t come. */
export async function whenAnswered(): Promise<void> {
  for (let quietTurns = 0; quietTurns < 5; quietTurns = underWay ? 0 : quietTurns + 1) {
    await vi.dynamicImportSettled()
    await new Promise((resolve) => setTimeout(resolve))
  }
}

/**
 * Starts an instance that has just these records, lets every request reach it, and signs somebody in as the client
 * does after the sign-in page:
 *
 *     const { data, signInAs } = await startInstance({ people: [maya, jonas], as: jonas })
 *
 * Requests can be made to fail: network.troubles.push({ request: 'DELETE /api/v3/userpost', effect: 'fails' })
 */
export async function startInstance({ as, ...given }: Organisation & { as: Person }) {
  const people = given.people ?? []
  const isAmongThem = people.some(({ id }) => id === as.id)
  const { fetch, data, network } = createInstance({
    accounts: [ownAccount, newAccount],
    ...given,
    people: isAmongThem ? people : [...people, as],
  })
  globalThis.fetch = async (input, init) => {
    underWay++
    try {
      return await fetch(new Request(input, init))
    } finally {
      underWay--
    }
  }
  setGlobalConfigData(configurationFor(window.location.href, data))
  configurationService.refreshUrls()

  /** Takes the place of whoever was signed in. */
  async function signInAs({ id }: Person): Promise<void> {
    const page = new URL('/app/login.aspx', window.location.origin)
    page.searchParams.set('ReturnUrl', window.location.href)
    const choice = new Request(page, { method: 'POST', body: new URLSearchParams({ person: id }) })
    const answer = await fetch(choice)
    window.history.replaceState(null, '', answer.headers.get('Location'))
    clearLoginDetails()
    await takeWayIn()
    await sessionService.refreshUserSession()
  }

  await signInAs(as)
  return { data, network, signInAs }
}
