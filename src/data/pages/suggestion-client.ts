import { insightClient, type Insight } from '~/data/ai/insight-client'
import { followNarration, type Narration } from '~/data/posts/digest-client'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { address, type Address, type BaseAddress } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { JobCallbacks } from '~/platform/streams/job-follower'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'

export interface TagOptions {
  /** How many are wanted. */
  count?: number
  excludeTags?: string[]
  includeFromTags?: string[]
}

type Answer = Task<{ items: Insight[] }>
/** Ends the stream. Do so before starting another for the same text. */
type Stream = Task<() => void>

/** What the organisation's AI makes of a page or a story, or of one of its languages. Both services answer in the same way. */
export function createSuggestionClient(base: () => BaseAddress, kind: 'pages' | 'stories') {
  const audioOf = (id: string, variationId?: string) =>
    variationId
      ? address`${base()}/${kind}/${id}/variations/${variationId}/audio`
      : address`${base()}/${kind}/${id}/audio`

  const readNarration = (id: string, variationId?: string): Task<Narration> =>
    sendHttpRequest({ url: audioOf(id, variationId) })

  return {
    suggestCaption: (id: string): Answer => ask(address`${base()}/${kind}/${id}/caption`),
    suggestSummary: (id: string): Answer => ask(address`${base()}/${kind}/${id}/summary`),
    suggestTags: (id: string, options?: TagOptions): Answer =>
      ask(address`${base()}/${kind}/${id}/tags`, options && writeTagOptions(options)),
    streamCaption: (id: string, callbacks: JobCallbacks): Stream =>
      follow(address`${base()}/${kind}/${id}/caption/stream`, callbacks),
    streamSummary: (id: string, callbacks: JobCallbacks): Stream =>
      follow(address`${base()}/${kind}/${id}/summary/stream`, callbacks),

    /** Settles when there is a recording: at once, or when the server has made one. */
    narrate: (id: string, variationId?: string): Task<Narration> =>
      sendHttpRequest<Narration>({ url: audioOf(id, variationId), method: 'POST' }).map((narration) =>
        narration.contentUrl ? narration : followNarration(narration.jobId ?? '', () => readNarration(id, variationId)),
      ),
    readNarration,

    /** These have the same names for pages and stories. */
    ofVariations: {
      getSuggestedVariationCaption: (id: string, variationId: string): Answer =>
        ask(address`${base()}/${kind}/${id}/variations/${variationId}/caption`),
      getSuggestedVariationSummary: (id: string, variationId: string): Answer =>
        ask(address`${base()}/${kind}/${id}/variations/${variationId}/summary`),
      streamSuggestedVariationCaption: (id: string, variationId: string, callbacks: JobCallbacks): Stream =>
        follow(address`${base()}/${kind}/${id}/variations/${variationId}/caption/stream`, callbacks),
      streamSuggestedVariationSummary: (id: string, variationId: string, callbacks: JobCallbacks): Stream =>
        follow(address`${base()}/${kind}/${id}/variations/${variationId}/summary/stream`, callbacks),
      /** What a stream has said so far. */
      listStreamingJobMessages: insightClient.listCustomInsightStreamMessages,
    },
  }
}

const ask = (url: Address, data?: object): Answer => sendHttpRequest({ url, method: 'POST', ...(data && { data }) })

const follow = (url: Address, callbacks: JobCallbacks): Stream =>
  sendHttpRequest<{ jobId: string }>({ url, method: 'POST' }).map(({ jobId }) =>
    jobsStreamingService.subscribe(MessageStreamingConstants.Topics.InsightsStream, jobId, callbacks, () =>
      insightClient.listCustomInsightStreamMessages(jobId),
    ),
  )

const writeTagOptions = ({ count = 0, excludeTags = [], includeFromTags = [] }: TagOptions) => ({
  ...(count > 0 && { count }),
  ...(excludeTags.length > 0 && { excludedTags: excludeTags }),
  ...(includeFromTags.length > 0 && { includedTags: includeFromTags }),
})
