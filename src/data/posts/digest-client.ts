import { contentFeed } from '~/data/feeds/feed-addresses'
import { JobStreamingEnums } from '~/platform/enums/job-streaming-enums'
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
      narration.contentUrl
        ? narration
        : followNarration(narration.jobId ?? '', () => digestClient.getDigestNarration(variationId ?? postId)),
    ),

  getDigestNarration: (postId: string): Task<Narration> =>
    sendHttpRequest({ url: address`${contentFeed()}/posts/${postId}/digest` }),
}

/** Milliseconds between two looks for a recording, and for how many of them it may take. */
const pauseBetweenLooks = 3000
const mostLooks = 200

/**
 * Answers the recording when the server has made it. It is looked for as well: the stream may open too late to hear of it,
 * and long texts take longer than a stream may be silent.
 */
export const followNarration = (jobId: string, read: () => Task<Narration>): Task<Narration> =>
  createTask((work) => {
    let looks = 0
    const look = () => {
      if (++looks > mostLooks) return fail()
      return read().then(
        (narration) => narration.contentUrl && end(() => work.resolve(narration)),
        () => {},
      )
    }
    const timer = setInterval(look, pauseBetweenLooks)
    const stop = jobsStreamingService.subscribe(MessageStreamingConstants.Topics.NarrationJob, jobId, {
      complete: ({ contentUrl, ...result }) =>
        end(() => work.resolve({ ...result, contentUrl: String(contentUrl ?? '') })),
      error: ({ status }) => status !== JobStreamingEnums.TimeoutStatus && fail(),
    })
    const end = (settle: () => void) => {
      clearInterval(timer)
      stop()
      settle()
    }
    const fail = () =>
      end(() => work.reject(t('POSTS.ERRORS.NARRATION', 'Failed to generate narration. Please try again later.')))
    return () => end(() => {})
  })
