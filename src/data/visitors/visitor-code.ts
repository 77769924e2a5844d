import { configurationService } from '~/platform/requests/configuration-service'
import { routerService } from '~/platform/router/router'

/** What the codes in invitations and on badges hold: an address that phones can open too, with what the tablet needs. */
export function getVisitorCode(accesscode: string | undefined): string | undefined {
  const route = accesscode && routerService.getHref('guests.visitors', { accesscode })
  return route ? configurationService.getConsoleBaseUrl().replace(/#!\/$/, '') + route : undefined
}
