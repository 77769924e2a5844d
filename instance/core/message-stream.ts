import { randomUUID } from 'node:crypto'
import type { StreamMessage } from '~/platform/streams/stream-message'
import { accountOf } from './accounts'
import { noteJob } from './call-log'
import type { Data } from './data'
import type { Call } from './service'

/** What an instance tells people about its work for them, and who is listening. */
interface MessageStream {
  sent: Sent[]
  listeners: Set<(sent: Sent) => void>
}

export interface Sent {
  personId: string
  message: StreamMessage
  /** Counts everybody's messages, so that clients can say from where on they want theirs. */
  position: number
  sentAt: Date
}

const streams = new WeakMap<Data, MessageStream>()

export function streamOf(data: Data): MessageStream {
  const stream = streams.get(data) ?? { sent: [], listeners: new Set() }
  streams.set(data, stream)
  return stream
}

/**
 * Begins a job for the person who asks: these messages come on their stream, one after the other, and the last ends it.
 * The answer names the job. Between two of them are so many milliseconds, for people to see them come; or it says when each
 * comes, and which never does.
 */
export function startJob(
  { data, me, request }: Call,
  topic: string,
  messages: object[],
  pause: number | (number | null)[] = 300,
): { jobId: string } {
  const jobId = randomUUID()
  noteJob(request, { jobId, messageCount: messages.length })
  const shared = { topic: topic.replace('{{accountId}}', accountOf(me, data).id), jobId }
  messages.forEach((fields, index) => {
    const status = index === messages.length - 1 ? { status: 'Completed' } : {}
    const message = { id: randomUUID(), ...shared, ...status, ...fields }
    const time = typeof pause === 'number' ? (index + 1) * pause : pause[index]
    if (typeof time === 'number') setTimeout(() => send(data, me.id, message), time)
  })
  return { jobId }
}

function send(data: Data, personId: string, message: StreamMessage): void {
  const { sent, listeners } = streamOf(data)
  const latest = { personId, message, position: sent.length + 1, sentAt: new Date() }
  sent.push(latest)
  listeners.forEach((listener) => listener(latest))
}

export const messagesOfJob = ({ data, me }: Call, jobId: string): StreamMessage[] =>
  streamOf(data)
    .sent.filter(({ personId, message }) => personId === me.id && message.jobId === jobId)
    .map(({ message }) => message)
