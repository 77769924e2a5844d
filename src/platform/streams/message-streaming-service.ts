import { waitForNextTry } from '~/platform/browser/coming-back'
import { configurationService } from '~/platform/requests/configuration-service'
import { authorizationService } from '~/platform/session/authorization-service'
import { isLoggedIn } from '~/platform/session/login-details'
import { keepForAWhile, type StreamMessage } from './stream-message'
import { topicsHelper } from './topics-helper'

type Callback = (message: StreamMessage) => void

interface Status {
  /** Whether messages arrive at the moment. */
  isStarted: boolean
}

const subscribers = new Map<string, Callback[]>()
const pending = new Map<string, StreamMessage[]>()
let statusSubscribers: ((status: Status) => void)[] = []
let status: Status = { isStarted: false }
let isStarting = false
let failureCount = 0
let isWaitingToRetry = false

/**
 * The messages that the server sends to the signed-in person, over one connection. A lost connection is opened again,
 * and the server then sends what came meanwhile.
 */
export const messageStreamingService = {
  /** Opens the connection. Does nothing while there is one, or nobody to open it for. */
  async initialize(): Promise<void> {
    const user = authorizationService.getCurrentUser()
    const reason =
      (isStarting && 'Service initiation in progress') ||
      (status.isStarted && 'Service is already running') ||
      (!user?.id && 'User does not have an Id')
    if (reason || !user) {
      console.debug('Message streaming notification service was not started:', reason)
      return
    }

    isStarting = true
    try {
      const [tokens, { createStreamClient }] = await Promise.all([
        authorizationService.createBrenvaleToken(user.id, 'UserStreaming'),
        import('./stream-client'),
      ])
      if (!tokens?.accessToken) throw new Error('Missing brenvale tokens')
      createStreamClient({
        url: `${configurationService.getApiUrl().replace(/^http/, 'ws')}messagestream`,
        accessToken: tokens.accessToken,
        idToken: tokens.idToken,
        keepAlive: { interval: 60_000, timeout: 30_000 },
        onConnected,
        onMessage: messageStreamingService.dispatchMessage,
        onClosed: () => messageStreamingService.onInitiationFailed('The connection was lost', true),
      })
    } catch (error) {
      // Whoever has signed out meanwhile needs no messages.
      if (!isLoggedIn()) return void (isStarting = false)
      messageStreamingService.onInitiationFailed(error instanceof Error ? error.message : error, true)
    }
  },

  /** The callback hears every message of the topic, beginning with those that nobody has heard yet. */
  subscribeTopic(topic: string, callback: Callback): void {
    const name = topicsHelper.replaceTopicTokens(topic)
    subscribers.set(name, [...(subscribers.get(name) ?? []), callback])
    const waiting = pending.get(name)
    pending.delete(name)
    waiting?.splice(0).forEach(callback)
  },

  unsubscribeTopic(topic: string, callback: Callback): void {
    const name = topicsHelper.replaceTopicTokens(topic)
    const others = subscribers.get(name)?.filter((one) => one !== callback)
    // An empty list stays: what nobody wants to hear any more needn't be kept.
    if (others) subscribers.set(name, others)
  },

  dispatchMessage(message: StreamMessage): void {
    const { topic } = message
    if (!topic) return
    const callbacks = subscribers.get(topic)
    if (callbacks) {
      callbacks.forEach((callback) => callback(message))
      return
    }
    const waiting = pending.get(topic) ?? []
    pending.set(topic, waiting)
    keepForAWhile(waiting, message)
  },

  getStatus: (): Status => status,
  subscribeStatus(callback: (status: Status) => void): void {
    statusSubscribers = [...statusSubscribers, callback]
  },
  unsubscribeStatus(callback: (status: Status) => void): void {
    statusSubscribers = statusSubscribers.filter((one) => one !== callback)
  },

  onInitiationFailed(error: unknown, shouldRetry: boolean): void {
    console.warn('Failed to start message streaming notification service due to:', error)
    failureCount++
    isStarting = false
    changeStatus(false)
    if (shouldRetry) messageStreamingService.retry()
  },

  /** Tries again after a pause, which is longer after each failure and ends when the line is back. */
  retry(): void {
    if (isWaitingToRetry) return
    isWaitingToRetry = true
    const seconds = messageStreamingService.getBackoffTimeInSeconds(failureCount)
    console.debug(
      `Retrying connection to message streaming notification service in ${seconds}s. Current failure count: ${failureCount}`,
    )
    void waitForNextTry(seconds * 1000).then(() => {
      isWaitingToRetry = false
      return messageStreamingService.initialize()
    })
  },

  getBackoffTimeInSeconds(
    retryCount: number,
    exponentialBase = 2,
    backoffInterval = 15,
    failureBackoffMax = 1800,
  ): number {
    if (!retryCount) return retryCount
    return Math.min(exponentialBase ** (retryCount - 1) * backoffInterval, failureBackoffMax)
  },
}

function onConnected(): void {
  isStarting = false
  // A later failure has nothing to do with those before.
  failureCount = 0
  changeStatus(true)
}

function changeStatus(isStarted: boolean): void {
  if (status.isStarted === isStarted) return
  status = { isStarted }
  statusSubscribers.forEach((callback) => callback(status))
}
