import { randomString } from '~/platform/random'
import { deepCopy, isRecord } from '~/platform/records'
import { RequestFailure } from '~/platform/requests/request-service'
import { authorizationService } from '~/platform/session/authorization-service'
import { deviceRecord } from '~/platform/storage/device-record'
import { analyticsService, type AnalyticsEvent } from './analytics-service'

type Keyed = AnalyticsEvent & { eventKey?: string }

interface Options {
  /** Milliseconds in which another post of the same event replaces this one. */
  debounceTime?: number
}

interface Queued {
  event: AnalyticsEvent
  eventType: 'generic' | 'contentFeed'
  /** Whose it is, under the names that events from earlier clients have, too. */
  _accountId: number | string
  _userId: string
  /** Failed attempts since it was last posted. */
  retryCount: number
}

const waiting = deviceRecord('events', () => 'orvanti.analyticsUiServiceEvents')
const maxEvents = 1000
const keyCharacters = '0123456789abcdefghijklmnopqrstuvwxyz'

/**
 * Reports what people do, however bad the network is: events wait here, also through a reload, until the server has
 * taken or refused them. Each goes out while its own author is signed in.
 */
export const analyticsUIService = openQueue()

export function openQueue() {
  const queue = new Map<string, Queued>()
  const timers = new Map<string, ReturnType<typeof setTimeout>>()
  load()

  return {
    /**
     * Answers the event's key as soon as it is queued, and writes it into the event. What is posted again under its key
     * replaces what hasn't been sent yet.
     */
    createAnalytic: async (event: Keyed, options?: Options): Promise<string> => post('generic', event, options),

    /** The same for what people do with posts. */
    createContentFeedAnalytic: async (event: Keyed, options?: Options): Promise<string> =>
      post('contentFeed', event, options),

    /** Takes back what hasn't been sent yet. */
    cancelAnalyticEvent(key: string): void {
      if (queue.has(key)) remove(key)
    },
  }

  function post(eventType: Queued['eventType'], posted: Keyed, { debounceTime = 1000 }: Options = {}): string {
    posted.eventKey ??= `event_${Date.now()}_${randomString(keyCharacters, 9)}`
    const { eventKey: key, ...event } = deepCopy({ ...posted, eventKey: posted.eventKey })
    const user = authorizationService.getCurrentUser()
    const author = queue.get(key) ?? (user && { _accountId: user.accountId, _userId: user.id })
    // Without an author it could never be sent.
    if (!author) return key

    queue.set(key, { ...author, event, eventType, retryCount: 0 })
    trim()
    save()
    schedule(key, debounceTime)
    return key
  }

  function schedule(key: string, delay: number): void {
    clearTimeout(timers.get(key))
    timers.set(
      key,
      setTimeout(() => void send(key), delay),
    )
  }

  async function send(key: string): Promise<void> {
    const sent = queue.get(key)
    const user = authorizationService.getCurrentUser()
    if (!sent || `${sent._accountId} ${sent._userId}` !== `${user?.accountId} ${user?.id}`) return

    /** Meanwhile somebody may have taken it back, or posted a newer one, which has a timer of its own. */
    const isCurrent = () => queue.get(key) === sent
    try {
      await (sent.eventType === 'contentFeed'
        ? analyticsService.createContentFeedEvent(withOwnFields(sent.event))
        : analyticsService.createAnalyticsEvent(sent.event))
      if (isCurrent()) remove(key)
    } catch (failure) {
      if (!isCurrent()) return
      const status = failure instanceof RequestFailure ? (failure.error.status ?? 0) : 0
      if (status >= 400 && status < 500) {
        console.error('Not retrying to send analytic event due to 400 range error:', status)
        remove(key)
        return
      }
      sent.retryCount++
      schedule(key, retryDelay(sent.retryCount))
    }
  }

  function remove(key: string): void {
    forget(key)
    save()
  }

  function forget(key: string): void {
    clearTimeout(timers.get(key))
    timers.delete(key)
    queue.delete(key)
  }

  /** Gives up the oldest when there are too many. Their keys say when they were made. */
  function trim(): void {
    if (queue.size <= maxEvents) return
    const oldestFirst = [...queue.keys()].toSorted((one, other) => madeAt(one) - madeAt(other))
    oldestFirst.slice(0, queue.size - maxEvents).forEach(forget)
  }

  function save(): void {
    waiting.write(Object.fromEntries(queue))
  }

  function load(): void {
    for (const [key, queued] of Object.entries(waiting.read() ?? {})) if (isQueued(queued)) queue.set(key, queued)
    trim()
    queue.forEach(({ retryCount }, key) => schedule(key, retryDelay(retryCount)))
  }
}

// The queue opens while this file is still being read, so these have to be there from its beginning.
function isQueued(stored: unknown): stored is Queued {
  return isRecord(stored) && isRecord(stored.event)
}

function madeAt(key: string): number {
  return Number(key.split('_')[1]) || 0
}

function retryDelay(retryCount: number): number {
  return [1000, 1000, 5000, 30_000][retryCount] ?? 60_000
}

const withOwnFields = ({ metaData, ...event }: AnalyticsEvent) => ({ ...event, ...metaData })
