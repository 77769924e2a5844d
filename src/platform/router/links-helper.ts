import { isOwnOrigin } from '~/platform/hosts/window-messages'
import { configurationService } from '~/platform/requests/configuration-service'
import { getOwnDomains } from '~/platform/session/own-domains'
import { completeAddress, isAllowedAddress } from '~/platform/texts/addresses'
import { withoutLaunch } from './page-address'
import { hasScreenAt } from './router'
import { getRelativeUrlPath } from './url-info'

/** What links that people wrote or stored lead to. An address may come without its scheme, as people type it. */
export const linksHelper = {
  /** Whether an address opens a page of this organisation's employee app: a state below `browse`. */
  isEmployeeAppUrl: (address: string | null | undefined): boolean => employeeRoute.test(findRoute(address) ?? ''),

  /** Whether an address opens any other page of this client. */
  isAdminUrl(address: string | null | undefined): boolean {
    const route = findRoute(address)
    return route !== undefined && !employeeRoute.test(route)
  },

  /** The same page in the client as it runs here, to go to or to compare with the page's own address. */
  getLocalEmployeeAppPath: (address: string): string =>
    `${window.location.href.split('#')[0]}${withoutLaunch(findRoute(address) ?? '')}`,

  /** The same without the origin, for links in texts. */
  getLocalRelativeEmployeeAppPath: (address: string): string =>
    getRelativeUrlPath(linksHelper.getLocalEmployeeAppPath(address)),

  /**
   * For a link that the organisation has put on a tile or a banner, as it was typed: <a {...target}>. Pages of the app
   * open here, all else beside it. Nothing for an address that may not be opened, or a page that isn't there.
   */
  getLinkTarget(address: string | null | undefined): LinkTarget | undefined {
    if (!address) return undefined
    if (linksHelper.isEmployeeAppUrl(address)) {
      const isThere = hasScreenAt(findRoute(address) ?? '')
      return isThere ? { href: linksHelper.getLocalRelativeEmployeeAppPath(address) } : undefined
    }
    const href = completeAddress(address)
    if (!isAllowedAddress(href, 'link')) return undefined
    // A mail or an app opens without a page of its own, which would stay empty.
    return /^(https?:|[/#])/i.test(href) ? { href, target: '_blank', rel: 'noopener' } : { href }
  },

  /** Whether links for other people may use the page's own origin. One that only this device knows leads them nowhere. */
  isEmployeeAppOrigin: (hostname: string, origin: string): boolean =>
    origin === new URL(configurationService.getInstanceBaseUrl()).origin ||
    (/^https?:/.test(origin) && !/^(localhost|127\..*|\[::1\])$/.test(hostname)),
}

interface LinkTarget {
  href: string
  target?: '_blank'
  rel?: 'noopener'
}

const employeeRoute = /^#!\/browse(?![^/?])/

/** The part of an address from "#!" on, empty at the client's root. Nothing for an address that isn't the client's. */
function findRoute(address: string | null | undefined): string | undefined {
  if (!address) return undefined
  const isComplete = /^([a-z][a-z\d+.-]*:\/\/|[/#])/i.test(address)
  const whole = isComplete ? address : `${configurationService.getInstanceProtocol()}://${address}`
  if (!URL.canParse(whole, window.location.href)) return undefined
  const { origin, pathname, hash } = new URL(whole, window.location.href)
  return (isOwnOrigin(origin) || getOwnDomains().includes(origin)) && /^\/console(\/|$)/.test(pathname)
    ? hash
    : undefined
}
