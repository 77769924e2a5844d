import { configurationService } from '~/platform/requests/configuration-service'

/** A kind of page that may speak to this one. Anybody else isn't heard. */
export type Senders = (sender: MessageEventSource, origin: string) => boolean

export interface Receiver<Message> {
  from: Senders
  /** Checks what has arrived. Answers nothing for what is meant for somebody else. */
  read(data: unknown): Message | undefined
  handle(message: Message, sender: Window, origin: string): void
}

type AnyReceiver = (event: MessageEvent) => void
const receivers = new Set<AnyReceiver>()

/** The one way in for window messages: everything that listens to other windows does it here. The answer stops it. */
export function receiveMessages<Message>({ from, read, handle }: Receiver<Message>): () => void {
  const receive: AnyReceiver = ({ source, origin, data }) => {
    if (!source || !('window' in source) || !from(source, origin)) return
    const message = read(data)
    if (message !== undefined) handle(message, source, origin)
  }
  if (receivers.size === 0) window.addEventListener('message', handOn)
  receivers.add(receive)
  return () => {
    receivers.delete(receive)
    if (receivers.size === 0) window.removeEventListener('message', handOn)
  }
}

const handOn = (event: MessageEvent) => [...receivers].forEach((receive) => receive(event))

/** Pages of ours in frames of this page, and windows that such a page has opened. */
export const framedPages: Senders = (sender, origin) =>
  isOwnOrigin(origin) &&
  [...document.querySelectorAll('iframe')].some(
    ({ contentWindow }) =>
      contentWindow !== null && (contentWindow === sender || contentWindow === (sender as Window).opener),
  )

/** The page's origin or the instance's. A frame without an origin says "null", which is nobody's. */
export const isOwnOrigin = (origin: string): boolean =>
  [window.location.origin, new URL(configurationService.getInstanceBaseUrl()).origin].includes(origin)
