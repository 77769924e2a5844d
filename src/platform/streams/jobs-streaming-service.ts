import { followJob, type JobCallbacks } from './job-follower'
import { messageStreamingService } from './message-streaming-service'
import { keepForAWhile, type StreamMessage } from './stream-message'

interface Job {
  listeners: ((message: StreamMessage) => void)[]
  /** Came before anybody followed the job. */
  pending: StreamMessage[]
}

/** The jobs of each topic, by their ids. */
const subscriptions = new Map<string, Map<string, Job>>()

/** Follows single jobs that the server does for the signed-in person. */
export const jobsStreamingService = {
  /**
   * Follows a job to its end, or until the returned function is called. Where the server keeps a job's messages,
   * `messagesListFetcher` lists them, and none is missed. The callbacks may be called before this returns.
   */
  subscribe(
    topic: string,
    jobId: string,
    callbacks: JobCallbacks,
    messagesListFetcher?: () => PromiseLike<StreamMessage[]>,
  ): () => void {
    if (!subscriptions.has(topic)) {
      subscriptions.set(topic, new Map())
      // For good: a job's first messages may come before anybody knows its id.
      messageStreamingService.subscribeTopic(topic, (message) => jobsStreamingService.onMessage(topic, message))
    }
    const job = findJob(topic, jobId)
    const { hear, end, catchUp } = followJob(callbacks, messagesListFetcher, () => {
      messageStreamingService.unsubscribeStatus(onStatus)
      job.listeners = job.listeners.filter((one) => one !== hear)
      jobsStreamingService.onUnsubscribed(topic, jobId)
    })
    // Right after the page has opened, a job may be quicker than the connection.
    const onStatus = ({ isStarted }: { isStarted: boolean }) => void (isStarted && catchUp())
    messageStreamingService.subscribeStatus(onStatus)
    job.listeners = [...job.listeners, hear]
    job.pending.splice(0).forEach(hear)
    return end
  },

  getStatus: messageStreamingService.getStatus,
  subscribeStatus: messageStreamingService.subscribeStatus,
  unsubscribeStatus: messageStreamingService.unsubscribeStatus,

  onMessage(topic: string, message: StreamMessage): void {
    const { jobId } = message
    if (!jobId) return
    const { listeners, pending } = findJob(topic, jobId)
    if (listeners.length > 0) listeners.forEach((hear) => hear(message))
    else keepForAWhile(pending, message, () => jobsStreamingService.onUnsubscribed(topic, jobId))
  },

  /** Forgets a job that nobody follows and of which no message waits. */
  onUnsubscribed(topic: string, jobId: string): void {
    const job = subscriptions.get(topic)?.get(jobId)
    if (job?.listeners.length === 0 && job.pending.length === 0) subscriptions.get(topic)?.delete(jobId)
  },
}

function findJob(topic: string, jobId: string): Job {
  const jobs = subscriptions.get(topic) ?? new Map<string, Job>()
  const job = jobs.get(jobId) ?? { listeners: [], pending: [] }
  subscriptions.set(topic, jobs.set(jobId, job))
  return job
}
