import { waitForNextTry } from '~/platform/browser/coming-back'
import { buildInfo } from '~/platform/build-info'
import { __env, setGlobalConfigData, type Environment } from '~/platform/environment'
import { initializeOrvantiMobileApp } from '~/platform/phone/initialize-orvanti-mobile-app'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { change, isRecord } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { sendDirectly } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'

/** In the phone app its stored server counts, elsewhere the file beside the page, else the page's own origin. */
export async function loadEnvironment(): Promise<void> {
  const isApp = await initializeOrvantiMobileApp()
  setGlobalConfigData(isApp ? readStoredServer() : await readConfigurationFile())
  configurationService.refreshUrls()
  if (isApp) fillThePhone()
}

/** Settles when it is known which version the server runs. Until then, what depends on it isn't offered. */
export async function setPlatformVersion(): Promise<void> {
  // Before anybody has chosen a server, the app asks nobody but itself.
  if (mobileAppHelper.isApp() && !mobileAppHelper.getDetails()?.config) return
  for (let pause = 1000; !(await readVersion()); pause = Math.min(pause * 2, 300_000)) await waitForNextTry(pause)
}

async function readVersion(): Promise<boolean> {
  const url = address`${configurationService.getApiUrl()}platform/version?_=${buildInfo.timestamp}`
  const answer = await sendDirectly<{ version: string; releaseDate: string }>({ url }).catch(() => undefined)
  if (answer?.status !== 200) return false
  const { version: platformVersion, releaseDate } = answer.data
  change(__env, { platformVersion, releaseDate })
  return true
}

const readStoredServer = (): Partial<Environment> => ({
  ...mobileAppHelper.getApi()?.info.console,
  ...mobileAppHelper.getDetails()?.config,
})

/** Rejects when it doesn't arrive: the page's own origin may be the wrong server, which would sign people out. */
async function readConfigurationFile(): Promise<Partial<Environment>> {
  const response = await fetchInTime(new URL('config.json', document.baseURI))
  if (response.status === 404) return {}
  // A hotel's network answers with a page of its own.
  const configuration: unknown = await response.json().catch(() => undefined)
  if (!response.ok || !isRecord(configuration)) throw new TypeError('The configuration didn’t arrive.')
  return configuration
}

/** The page scrolls inside, so that the app around it doesn't. */
function fillThePhone(): void {
  Object.assign(document.documentElement.style, { overflow: 'hidden', height: '100vh' })
  mobileAppHelper.unlockOrientation()
}
