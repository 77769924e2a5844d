import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'
import { apiPath } from '~/platform/requests/api-path'
import type { Data } from './data'
import { findLogin } from './logins'
import { streamOf, type Sent } from './message-stream'

const server = new WebSocketServer({ noServer: true })

/** Takes a connection to somebody's message stream. Answers false when the connection is for something else. */
export function acceptStream(request: IncomingMessage, socket: Duplex, head: Buffer, data: Data): boolean {
  if (request.url !== `${apiPath}messagestream`) return false
  server.handleUpgrade(request, socket, head, (client) => talk(client, data))
  return true
}

interface Question {
  type: 'connect' | 'ping'
  accessToken?: string
  /** The last message that the client has heard. It wants those that came since. */
  position?: number
}

function talk(client: WebSocket, data: Data): void {
  const { sent, listeners } = streamOf(data)
  const send = (record: object) => client.send(JSON.stringify(record))

  client.on('message', (text) => {
    const question: Question = JSON.parse(text.toString())
    if (question.type === 'ping') return send({ type: 'pong' })

    const login = findLogin(question.accessToken, data)
    if (!login) return client.close(4401)
    const listener = ({ personId, message, position }: Sent) => {
      if (personId === login.personId) send({ type: 'message', message, position })
    }
    // An instance that has started again counts anew.
    const { position = sent.length } = question
    const start = position > sent.length ? 0 : position
    send({ type: 'connected', position: start })
    sent.slice(start).forEach(listener)
    listeners.add(listener)
    client.on('close', () => listeners.delete(listener))
  })
}
