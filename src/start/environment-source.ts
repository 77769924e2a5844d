import { __env, setGlobalConfigData, type Environment } from '~/platform/environment'
import { buildInfo } from '~/platform/build-info'
import { initializeOrvantiMobileApp } from '~/platform/phone/initialize-orvanti-mobile-app'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { address } from '~/platform/requests/address'
import { sendDirectly } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'

/** In the phone app its stored server counts, elsewhere the file beside the page, else the page's own origin. */
export async function loadEnvironment(): Promise<void> {
  const isApp = await initializeOrvantiMobileApp()
  setGlobalConfigData(isApp ? readStoredServer() : await readConfigurationFile())
  configurationService.refreshUrls()
  if (isApp) fillThePhone()
}

/** Tells which version the server runs. The console is shown also when nobody answers. */
export async function setPlatformVersion(): Promise<void> {
  // Before anybody has chosen a server, the app asks nobody but itself.
  if (mobileAppHelper.isApp() && !mobileAppHelper.getDetails()?.config) return
  try {
    const { status, data } = await sendDirectly<{ version: string; releaseDate: string }>({
      url: address`${configurationService.getApiUrl()}platform/version?_=${buildInfo.timestamp}`,
    })
    if (status === 200) Object.assign(__env, { platformVersion: data.version, releaseDate: data.releaseDate })
  } catch {
    // What depends on the version isn't offered then.
  }
}

const readStoredServer = (): Partial<Environment> => ({
  ...mobileAppHelper.getApi()?.info.console,
  ...mobileAppHelper.getDetails()?.config,
})

async function readConfigurationFile(): Promise<Partial<Environment>> {
  try {
    const response = await fetch('config.json')
    return response.ok ? await response.json() : {}
  } catch {
    return {}
  }
}

/** The page scrolls inside, so that the app around it doesn't. */
function fillThePhone(): void {
  Object.assign(document.documentElement.style, { overflow: 'hidden', height: '100vh' })
  mobileAppHelper.unlockOrientation()
}
