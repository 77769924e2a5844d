import { __env } from '~/platform/environment'
import { isOwnOrigin, type Senders } from './window-messages'

const key = 'containerOrigin'

/** The program around the client: the window that opened it, or the one that frames it. */
export const getContainer = (): Window | undefined =>
  window.opener ?? (window.parent === window.self ? undefined : window.parent)

/**
 * Notes whose page the container is, for as long as the tab lives. Has to run on the first page that a container opens:
 * after a sign-in the browser only knows that page.
 */
export function rememberContainer(): void {
  const origin = window.location.ancestorOrigins?.[0] ?? sessionStorage.getItem(key) ?? originOf(document.referrer)
  if (getContainer() && origin) sessionStorage.setItem(key, origin)
}

/** Whether the client may speak to the container: its page is ours, or listed in the configuration. */
export const canReachContainer = (): boolean => isAllowed(sessionStorage.getItem(key)) && getContainer() !== undefined

/** Sends a message to the container. It never leaves for any other page. */
export function postToContainer(message: object): void {
  if (canReachContainer()) getContainer()?.postMessage(message, sessionStorage.getItem(key) ?? '')
}

export const containerPage: Senders = (sender, origin) => sender === getContainer() && isAllowed(origin)

const isAllowed = (origin: string | null) =>
  origin !== null && (isOwnOrigin(origin) || Boolean(__env.containerOrigins?.includes(origin)))

const originOf = (address: string) => (URL.canParse(address) ? new URL(address).origin : undefined)
