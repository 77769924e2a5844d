import { configurationService } from '~/platform/requests/configuration-service'
import { getRelativeAddress } from '~/platform/router/page-address'
import { guestAccessHelper } from '~/platform/session/guest-access'

/** A guest has scanned the code at a place. What they have open there already stays open. */
export function rememberDoor(resourceLinkId: string): void {
  if (guestAccessHelper.getDetails()?.parameters?.resourceLinkId === resourceLinkId) return
  guestAccessHelper.setDetails({
    originalUrlInfo: { origin: window.location.origin, fullPath: getRelativeAddress() },
    apiUrl: configurationService.getApiUrl(),
    path: 'guests/reservations',
    state: 'guests.reservations',
    parameters: { resourceLinkId },
  })
}
