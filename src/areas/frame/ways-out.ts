import { integrationDetails } from '~/platform/hosts/integration-details'
import { configurationService } from '~/platform/requests/configuration-service'

/**
 * Whether a page may send people on to an address that stands in its own, where anybody could have put it: only to our
 * own sites, and to the one that the outside program named when it opened the client.
 */
export function mayLeaveFor(address: string | null | undefined): address is string {
  if (!address || !URL.canParse(address, window.location.href)) return false
  const { protocol, href } = new URL(address, window.location.href)
  if (protocol !== 'https:' && protocol !== 'http:') return false
  return configurationService.isOurs(href) || address === integrationDetails.read()?.sessionData?.success_redirect_url
}
