import { SystemEnums } from '~/platform/enums/system-enums'
import { framedPages, receiveMessages } from '~/platform/hosts/window-messages'
import { isRecord } from '~/platform/records'
import { loadPage } from '~/platform/router/page-address'
import { hasState, routerService } from '~/platform/router/router'

const { ConsoleMessage, ConsoleCommand } = SystemEnums

interface GoToState {
  state: string
  id?: string
}

/** Lets our pages in frames lead people to another screen of the console. */
export const obeyFramedPages = (): (() => void) =>
  receiveMessages({ from: framedPages, read: readGoToState, handle: goToState })

function readGoToState(message: unknown): GoToState | undefined {
  if (!isRecord(message) || String(message.message).toLowerCase() !== ConsoleMessage.Command) return undefined
  if (message.command !== ConsoleCommand.GoToState || !isRecord(message.data)) return undefined
  const { state, id } = message.data
  if (typeof state !== 'string' || !hasState(state)) return undefined
  return id === undefined || id === null ? { state } : { state, id: String(id) }
}

/** With an id the console loads anew, so that nothing of the page before is left. */
function goToState({ state, id }: GoToState): void {
  if (id === undefined) {
    void routerService.navigate(state)
    return
  }
  loadPage(`${window.location.origin}${window.location.pathname}${routerService.getHref(state, { id })}`)
}
