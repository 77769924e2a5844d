import { takeFirstAnswer } from './asked-first'

interface TimedRequest extends RequestInit {
  headers?: Record<string, string>
  isSendingFile?: boolean
  /** Milliseconds. */
  longestSilence?: number
}

/**
 * `fetch` for networks that are lost without a word, as in a lift: after half a minute in which nothing arrives it gives
 * up, and rejects as it does without a connection. A file that goes up takes the time that it needs.
 */
export async function fetchInTime(
  address: string | URL,
  { isSendingFile = false, longestSilence = 30_000, ...request }: TimedRequest = {},
): Promise<Response> {
  const { method = 'GET', cache, headers } = request
  const sent = method === 'GET' && !cache && takeFirstAnswer(String(address), { ...headers })
  const answer = sent && (await sent)
  if (answer) return answer

  const connection = new AbortController()
  let silence: ReturnType<typeof setTimeout> | undefined
  const hear = () => {
    clearTimeout(silence)
    silence = setTimeout(() => connection.abort(new TypeError('The server stopped answering.')), longestSilence)
  }
  const hangUp = () => clearTimeout(silence)

  if (!isSendingFile) hear()
  const response = await fetch(address, { ...request, signal: connection.signal }).finally(hangUp)
  // Browsers hand out an empty body for an answer that can't have one.
  if (!response.body || withoutBody.has(response.status)) return response
  hear()
  const listening = new TransformStream<Uint8Array, Uint8Array>({
    transform(piece, answer) {
      hear()
      answer.enqueue(piece)
    },
    flush: hangUp,
  })
  return new Response(response.body.pipeThrough(listening), response)
}

const withoutBody = new Set([204, 205, 304])
