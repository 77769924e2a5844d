import { withoutNulls } from '~/platform/records'
import type { StreamMessage } from './stream-message'

interface Options {
  /** Beginning with "wss:". */
  url: string
  accessToken?: string | undefined
  idToken?: string | undefined
  /** Milliseconds between two questions whether the server is still there, and for its answer. */
  keepAlive: { interval: number; timeout: number }
  onConnected(): void
  onMessage(message: StreamMessage): void
  /** The connection is lost, or never came about. Said once. */
  onClosed(): void
}

/** How far the messages have been heard, in the server's own words. The next connection goes on from there. */
let position: unknown

/**
 * Listens to a person's messages over a WebSocket. Both sides send JSON records by `type`: we "connect" with the tokens,
 * and a "ping" now and then; the server "connected", "pong", and a "message" in a field of that name.
 */
export function createStreamClient({ url, accessToken, idToken, keepAlive, ...on }: Options): void {
  const socket = new WebSocket(url)
  const ending = new AbortController()
  const { signal } = ending
  let deadline: ReturnType<typeof setTimeout>
  const expectAnswer = () => {
    clearTimeout(deadline)
    deadline = setTimeout(end, keepAlive.timeout)
  }
  const send = (record: object) => socket.readyState === WebSocket.OPEN && socket.send(JSON.stringify(record))
  const questions = setInterval(() => {
    send({ type: 'ping' })
    expectAnswer()
  }, keepAlive.interval)

  expectAnswer()
  socket.addEventListener('open', () => send({ type: 'connect', accessToken, idToken, position }), { signal })
  socket.addEventListener('close', end, { signal })
  socket.addEventListener(
    'message',
    ({ data }) => {
      clearTimeout(deadline)
      const { type, message, ...record } = withoutNulls(JSON.parse(data))
      position = record.position ?? position
      if (type === 'connected') on.onConnected()
      if (type === 'message') on.onMessage(message)
    },
    { signal },
  )

  // Not left to the socket, which notices very late that there is no network.
  function end() {
    ending.abort()
    clearTimeout(deadline)
    clearInterval(questions)
    socket.close()
    on.onClosed()
  }
}
