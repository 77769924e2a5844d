/** What the server tells somebody while it works for them. Each kind of job has fields of its own. */
export interface StreamMessage {
  /** No two messages have the same, so that one that comes again can be told. */
  id?: string
  topic: string
  jobId?: string
  [field: string]: unknown
}

/** How long a message waits for somebody who wants to hear it. */
const waitingTime = 30_000

/** Puts a message on the list, and takes it off when nobody has wanted it for a while. */
export function keepForAWhile(waiting: StreamMessage[], message: StreamMessage, onForgotten = () => {}): void {
  waiting.push(message)
  setTimeout(() => {
    const place = waiting.indexOf(message)
    if (place < 0) return
    waiting.splice(place, 1)
    onForgotten()
  }, waitingTime)
}
