import { contentFeed } from '~/data/feeds/feed-addresses'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import { t } from '~/platform/texts/texts'
import type { FeedPost } from './post'
import { readPosts } from './post-client'

export interface Narration {
  /** The address of the recording; empty while there is none. */
  contentUrl?: string
  /** What the server does to make it. */
  jobId?: string
}

/** The person's news of late, to read or to listen to. */
export const digestClient = {
  getDigest: (criteria?: Criteria): Task<ListPage<FeedPost>> =>
    readPosts(address`${contentFeed()}/posts/digest/latest`, criteria),

  /** Settles when there is a recording: at once, or when the server has made one. */
  generateDigestNarration: (postId: string, variationId?: string): Task<Narration> =>
    sendHttpRequest<Narration>({
      url: variationId
        ? address`${contentFeed()}/posts/${postId}/variations/${variationId}/digest`
        : address`${contentFeed()}/posts/${postId}/digest`,
      method: 'POST',
    }).map((narration) =>
      narration.contentUrl ? narration : awaitRecording(variationId ?? postId, narration.jobId ?? ''),
    ),

  getDigestNarration: (postId: string): Task<Narration> =>
    sendHttpRequest({ url: address`${contentFeed()}/posts/${postId}/digest` }),
}

/** The stream may open too late to hear that the job is done, so the recording is looked for as well. */
const awaitRecording = (id: string, jobId: string): Task<Narration> =>
  createTask((work) => {
    const job = followNarration(jobId)
    const look = () =>
      digestClient.getDigestNarration(id).then(
        (narration) => narration.contentUrl && end(() => work.resolve(narration)),
        () => {},
      )
    const timer = setInterval(look, 3000)
    const end = (settle: () => void) => {
      clearInterval(timer)
      job.cancel()
      settle()
    }
    job.then(
      (narration) => end(() => work.resolve(narration)),
      (failure) => end(() => work.reject(failure)),
    )
    return () => end(() => {})
  })

/** Answers the recording when the server has made it. */
export const followNarration = (jobId: string): Task<Narration> =>
  createTask((work) =>
    jobsStreamingService.subscribe(MessageStreamingConstants.Topics.NarrationJob, jobId, {
      complete: ({ contentUrl, ...result }) => work.resolve({ ...result, contentUrl: String(contentUrl ?? '') }),
      error: () => work.reject(t('POSTS.ERRORS.NARRATION', 'Failed to generate narration. Please try again later.')),
    }),
  )
