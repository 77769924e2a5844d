import { SystemEnums } from '~/platform/enums/system-enums'
import { framedPages, receiveMessages } from '~/platform/hosts/window-messages'
import { isRecord } from '~/platform/records'
import { loadPage } from '~/platform/router/page-address'
import { findState, routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'

const { ConsoleMessage, ConsoleCommand } = SystemEnums

/** Lets our pages in frames lead people to another screen of the console. */
export const obeyFramedPages = (): (() => void) =>
  receiveMessages({ from: framedPages, read: readGoToState, handle: goToState })

function readGoToState(message: unknown): StateReference | undefined {
  if (!isRecord(message) || String(message.message).toLowerCase() !== ConsoleMessage.Command) return undefined
  if (message.command !== ConsoleCommand.GoToState || !isRecord(message.data)) return undefined
  const { state, id } = message.data
  if (typeof state !== 'string') return undefined
  return findState(state, id === undefined || id === null ? undefined : { id: String(id) })
}

/** With an id the console loads anew, so that nothing of the page before is left. */
function goToState(page: StateReference): void {
  const hasId = page.params !== undefined && 'id' in page.params
  if (hasId) loadPage(`${window.location.origin}${window.location.pathname}${routerService.getHrefOf(page)}`)
  else void routerService.goTo(page)
}
