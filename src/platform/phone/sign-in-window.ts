import type { PluginListenerHandle } from '@capacitor/core'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { SystemEnums } from '~/platform/enums/system-enums'
import { isRecord } from '~/platform/records'
import { createError } from './mobile-app-helper'
import type { SignInOutcome } from './mobile-authentication-helper'
import { native } from './native'

type SignedIn = Extract<SignInOutcome, { status: 'LoginSuccess' }>

/**
 * Shows a sign-in page over the app, until the client that follows it there says how it went. Only pages of expected
 * origins are heard. Rejects without a reason when people close the window.
 */
export function processAppWindow(url: string, isExpected: (origin: string) => boolean): Promise<SignedIn> {
  const browser = native.CapgoInAppBrowser
  let listening: Promise<PluginListenerHandle>[] = []
  let origin = originOf(url)

  return new Promise<SignedIn>((resolve, reject) => {
    const fail = () => reject(createError())
    listening = [
      browser.addListener('urlChangeEvent', (event) => (origin = originOf(event.url))),
      browser.addListener('messageFromWebview', (event) => {
        const outcome = isExpected(origin) && readOutcome(event)
        if (!outcome) return
        if (outcome.status === 'LoginSuccess') resolve(outcome)
        else reject(outcome.status === 'LoginFailed' ? createError(RAZEnums.ErrorType.AuthorizationFailed) : undefined)
      }),
      browser.addListener('pageLoadError', fail),
      browser.addListener('closeEvent', () => reject()),
    ]
    // With the last person's cookies, the page would let in whoever holds the phone.
    const forgetful = { clearCookiesOnOpen: true, clearCacheOnOpen: true }
    Promise.all(listening)
      .then(() => browser.openWebView({ url, ...forgetful, isPresentAfterPageLoad: true }))
      .catch(fail)
  }).finally(() => {
    listening.forEach(async (listener) => (await listener).remove())
    // Refused when it is closed already.
    browser.close().catch(() => {})
  })
}

const originOf = (url: string) => (URL.canParse(url) ? new URL(url).origin : '')

/** Phones differ in whether they hand over a record or its text. */
function readOutcome({ detail, rawMessage }: { detail?: unknown; rawMessage?: string }): SignInOutcome | undefined {
  const message = rawMessage === undefined ? detail : JSON.parse(rawMessage).detail
  return isRecord(message) && message.message === SystemEnums.PostMessageAction.Mobile && isOutcome(message)
    ? message
    : undefined
}

function isOutcome(message: Record<string, unknown>): message is Record<string, unknown> & SignInOutcome {
  const { status, loginDetails, config } = message
  if (status === 'LoginFailed' || status === 'LogoutSuccess') return true
  return status === 'LoginSuccess' && isRecord(config) && isRecord(loginDetails) && Boolean(loginDetails.session_token)
}
