import { createPhone } from '~instance/hosts/phone/phone'
import type { createInstance } from '~instance/instance'
import type { Person } from '~instance/core/person'
import { __env } from '~/platform/environment'
import { initializeOrvantiMobileApp } from '~/platform/phone/initialize-orvanti-mobile-app'
import { mobileAuthenticationHelper } from '~/platform/phone/mobile-authentication-helper'

type Instance = Pick<ReturnType<typeof createInstance>, 'fetch'>

const phone = createPhone(localStorage)

/** Starts the app on a pretended phone. It reaches these servers, by their origins. */
export async function startPhone(servers: Record<string, Instance> = {}) {
  globalThis.fetch = async (input, init) => {
    const request = new Request(new URL(String(input), window.location.href), init)
    const { origin, pathname } = new URL(request.url)
    if (pathname.endsWith('/config.json'))
      return Response.json({ version: '8.1', privateCloud: { subdomain: 'cloud.example' } })
    const server = servers[origin]
    if (!server) throw new TypeError('Failed to fetch')
    return server.fetch(request)
  }
  phone.connect(window)
  await initializeOrvantiMobileApp()
  return phone
}

/** Signs somebody in on the page that the app has opened in a window. */
export async function signInOnPage({ id }: Person): Promise<void> {
  const page = phone.state.window?.url ?? ''
  const { origin } = new URL(page)
  const answer = await fetch(page, { method: 'POST', body: new URLSearchParams({ person: id }) })
  const tokens = new URL(answer.headers.get('Location') ?? '').searchParams

  // What follows the sign-in page is the client of that server.
  const { apiUrl, instanceUrl } = __env
  Object.assign(__env, { apiUrl: origin, instanceUrl: origin })
  window.mobileApp = { postMessage: (message) => phone.hear(message, origin) }
  mobileAuthenticationHelper.onLoginSuccess({ session_token: tokens.get('cloudtoken') ?? '' })
  delete window.mobileApp
  Object.assign(__env, { apiUrl, instanceUrl })
}
