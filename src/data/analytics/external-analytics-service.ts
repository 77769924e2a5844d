import { loadScript } from '~/platform/browser/scripts'
import { __env, environmentHelper } from '~/platform/environment'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { authorizationService } from '~/platform/session/authorization-service'

/** An outside service that shows its owners how the client is used. It hears ids only, neither names nor addresses. */
interface ExternalAnalytics {
  /** Without a key in the page's `config.json`, nothing is loaded. */
  init(): Promise<void>
}

declare global {
  interface Window {
    aptrinsic?: ((...call: unknown[]) => void) & { q?: unknown[][]; p?: string }
    pendo?: { initialize(ids: { visitor: { id?: string }; account: { id?: string } }): void }
  }
}

const gainsightService: ExternalAnalytics = {
  async init() {
    const key = __env.gainsightPxTagKey
    if (!key) return
    const calls: unknown[][] = []
    // Until its script is there, the service picks up its calls from here.
    window.aptrinsic ??= Object.assign((...call: unknown[]) => void calls.push(call), { q: calls, p: key })
    const { visitor, account } = whoAndWhere()
    window.aptrinsic('identify', visitor, account)
    await loadScript(`https://web-sdk.aptrinsic.com/api/aptrinsic.js?a=${encodeURIComponent(key)}`)
  },
}

const pendoService: ExternalAnalytics = {
  async init() {
    const key = __env.pendoApiKey
    if (!key) return
    await loadScript(`https://cdn.pendo.io/agent/static/${encodeURIComponent(key)}/pendo.js`)
    window.pendo?.initialize(whoAndWhere())
  },
}

export const externalAnalyticsFactoryService = {
  /** The outside services that the account uses. */
  get(): ExternalAnalytics[] {
    if (environmentHelper.isDevEnviroment()) {
      console.info('External Analytic is disabled in dev environment.')
      return []
    }
    const { GainsightAnalytics, PendoAnalytics } = PlatformEnums.Features
    return [
      ...(featureService.isFeatureDisabled(GainsightAnalytics) ? [] : [gainsightService]),
      ...(featureService.isFeatureSupported(PendoAnalytics) ? [pendoService] : []),
    ]
  },
}

let starting: Promise<unknown> | undefined

export const externalAnalyticsService = {
  /** Starts them, once for the page. The client runs on without those that can't be reached. */
  async init(): Promise<void> {
    starting ??= Promise.allSettled(externalAnalyticsFactoryService.get().map((service) => service.init()))
    await starting
  },
}

function whoAndWhere() {
  const user = authorizationService.getCurrentUser()
  return { visitor: { id: user?.id }, account: { id: user && String(user.accountId) } }
}
