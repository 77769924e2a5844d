/*
 * Serves a short list of news and has single posts narrated. A narration is kept under the id of
 * its post, and its state decides what a request gets: the address of the audio at once, a job
 * that fails, or a new record with a job that ends in that address.
 */
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { JobStreamingEnums } from '~/platform/enums/job-streaming-enums'
import { idOf } from '../core/ids'
import { startJob } from '../core/message-stream'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { findPost, isNewsFor, newestPosts, posts } from './posts'
import { contentFeedConfiguration } from '../feeds/content-feed-configuration'

/** The news of the last days, to read or to listen to. */
export const digestOperations: Operations = {
  'GET /posts/digest/latest': (call) =>
    posts.page(
      call,
      newestPosts(call)
        .filter((post) => isNewsFor(post, call))
        .slice(0, 12),
    ),
  'GET /posts/:id/digest': showNarration,
  'POST /posts/:id/digest': narrate,
  'POST /posts/:id/variations/:variationId/digest': narrate,
}

const audio = ({ origin }: Call) => `${origin}/contents/${idOf('content Narration')}`

export function showNarration(call: Call) {
  const narration = call.data.narrations.find(findPost(call.params.id, call).id)
  return { contentUrl: narration?.state === 'Finished' ? audio(call) : '' }
}

export function narrate(call: Call) {
  const { narrations } = call.data
  // This comes before any lookup, so even a post narrated earlier is refused. Without a configured
  // narration the comparison gives undefined, and the request goes on.
  if (contentFeedConfiguration(call.data).narration?.currentValue.endsWith('Off')) throw new Refusal(403)
  const { id } = findPost(call.params.id, call)
  const narration = narrations.find(id)
  if (narration?.state === 'Finished') return { contentUrl: audio(call), jobId: '' }
  const topic = MessageStreamingConstants.Topics.NarrationJob
  if (narration?.state === 'Failing') {
    const failure = { status: JobStreamingEnums.Status.Failed, message: 'This voice has a cold.' }
    return { contentUrl: '', ...startJob(call, topic, [{}, failure]) }
  }
  // Stored as finished before the job has reported anything: from here on showNarration gives the
  // address, and a repeated request returns above without a job.
  narrations.add({ ...newRecord(), id, state: 'Finished' })
  return { contentUrl: '', ...startJob(call, topic, [{}, { result: { contentUrl: audio(call) } }]) }
}
