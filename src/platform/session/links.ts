import { loadPage } from '~/platform/router/page-address'
import { findState, routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { getLoginDetails } from './login-details'

/**
 * The state that a stored text names, with its parameters as JSON: `devices.edit({id: 12})`. Nothing for a screen that
 * isn't there, and for what can't be read.
 */
export function readSref(stateRef: string): StateReference | undefined {
  const [, name = '', parameters = ''] = /^([^(]*)(?:.*?{(.*)})?/s.exec(stateRef) ?? []
  const values = readParameters(parameters)
  return values && findState(name.trim(), values)
}

/** Null for a screen that isn't there. */
export function getHrefFromSrefString(stateRef: string): string | null {
  const page = readSref(stateRef)
  return page ? routerService.getHrefOf(page) : null
}

/** People write them by hand: names without quotes, and texts in quotes of either kind. */
function readParameters(text: string): object | undefined {
  const json = text.replaceAll(
    /"(?:[^"\\]|\\.)*"|'([^']*)'|(\w+)(?=\s*:)/g,
    (asIs, quoted: string | undefined, name: string | undefined) =>
      quoted === undefined && name === undefined ? asIs : JSON.stringify(quoted ?? name),
  )
  try {
    return JSON.parse(`{${json}}`)
  } catch {
    return undefined
  }
}

/** The console's area that an address of the organisation's older pages belongs to. Nothing for whole web addresses. */
export function resolveExtensionFromRedirectUrl(url: string | undefined): string | undefined {
  const address = url?.toLowerCase() ?? ''
  if (/^(https?|orvanti-desktop-agent):\/\//.test(address)) return undefined
  const path = address.replace(/^\//, '')
  const [, area] = areasOfOlderPages.find(([start]) => path.startsWith(start)) ?? []
  return area ?? (path.split(/[/?#]/)[0] || undefined)
}

const areasOfOlderPages = [
  ['app/player', 'devices'],
  ['app/network', 'devices'],
  ['app/application', 'channels'],
  ['app/system', 'configuration'],
  ['app/', 'dashboard'],
] as const

/** Opens this page in the client that a developer's own machine serves, with the same login. Development builds only. */
export function switchToDev(): void {
  if (!import.meta.env.DEV) return
  const { session_coretoken, session_instanceaccessguid, session_cloudtoken } = getLoginDetails()
  const target = new URL(window.location.href)
  Object.assign(target, { protocol: 'http:', host: 'localhost:8010', pathname: '/console/index.html' })
  const tokens = {
    coretoken: session_coretoken,
    instanceaccessguid: session_instanceaccessguid,
    cloudtoken: session_cloudtoken,
  }
  Object.entries(tokens).forEach(([name, value]) => value && target.searchParams.set(name, value))
  loadPage(target.href)
}
