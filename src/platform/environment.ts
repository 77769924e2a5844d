import { observable, runInAction } from 'mobx'

/** The addresses and build data that everything else reads. */
export interface Environment {
  /** Origin of the API server. */
  apiUrl: string
  /** Origin of the organisation's instance: sign-in, pictures and older pages. */
  instanceUrl: string
  discoveryUrl?: string
  docsUrl?: string
  supportUrl?: string
  /** Address of the installable web app; with a leading "/" a path of the instance. */
  pwaUrl?: string
  /** Where identity providers add people, written in the same way. Without one, that isn't offered. */
  scimUrl?: string
  /** The public web site, with pages about what there is to buy. Without one, nothing leads there. */
  websiteUrl?: string
  /** Keys of the outside product analytics; without one, nothing is loaded from there. */
  gainsightPxTagKey?: string
  pendoApiKey?: string
  version?: string
  platform?: string
  buildDate?: string
  /** Origins of the programs that may show the client in a frame or open it, beside our own. */
  containerOrigins?: string[]
  /** Where cards find out about pages at Facebook, which names these addresses and the version of its interface. */
  facebook?: { graphUrl: string; sdkUrl: string; version: string }
  platformVersion?: string
  releaseDate?: string
}

/**
 * One record for the page's whole life. Whoever draws what depends on it draws that again when the server has said which
 * version it runs.
 */
export const __env = observable<Environment>({ apiUrl: '', instanceUrl: '' }, undefined, { deep: false })

/** Completes the record from the page's own origin. Called once, before anything reads an address. */
export function setGlobalConfigData(configData: Partial<Environment>): void {
  const { origin } = window.location
  runInAction(() => {
    Object.assign(__env, configData)
    __env.apiUrl ||= origin
    __env.instanceUrl ||= origin
  })
}

export const environmentHelper = {
  /** A page served by a developer's own machine, where sign-in and version checks are left out. */
  isDevEnviroment: (): boolean => window.location.origin.includes('://localhost'),
}
