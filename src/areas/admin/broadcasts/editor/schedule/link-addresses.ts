import { getShareLink } from '~/data/links/record-links'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { routerService } from '~/platform/router/router'
import { authorizationService } from '~/platform/session/authorization-service'

/**
 * Whole addresses, for other devices. In the phone's app that of the page itself would help nobody else, so they begin with
 * those that the signed-in person's login names.
 */
export function getBroadcastLinks(id: string) {
  const { apiUrl, instanceUrl } = authorizationService.getCurrentUser() ?? {}
  const link = atOrigin(address`${configurationService.getBroadcastsUrl()}/public/${id}`, apiUrl)
  return {
    activateLink: `${link}/activate`,
    deactivateLink: `${link}/deactivate`,
    browserLink: atOrigin(getShareLink(routerService.getHref('guests.broadcast.activation', { id })), instanceUrl),
  }
}

function atOrigin(link: string, server: string | undefined): string {
  const { origin, href } = new URL(link, window.location.href)
  return server && URL.canParse(server) ? new URL(server).origin + href.slice(origin.length) : href
}
