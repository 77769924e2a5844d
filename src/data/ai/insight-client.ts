import { InsightEnums } from '~/platform/enums/insight-enums'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import type { ValueOf } from '~/platform/enums/value-of'
import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { JobCallbacks } from '~/platform/streams/job-follower'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import type { StreamMessage } from '~/platform/streams/stream-message'

type PromptType = ValueOf<typeof InsightEnums.PromptType>

export interface Insight {
  type: PromptType
  /** "Text", "Array" or "Record". */
  resultType: string
  result: unknown
}

interface InLanguage {
  /** The key of the language in which the answer is wanted. */
  language?: string
}

export interface PromptOptions extends InLanguage {
  responseLength?: ValueOf<typeof InsightEnums.ResponseLength>
  responseRandomness?: ValueOf<typeof InsightEnums.ResponseRandomness>
}

type Answer = Task<{ items: Insight[] }>
/** Ends the stream. Do so before starting another for the same text. */
type Stream = Task<() => void>

const { Custom, Explain, Lengthen, Shorten, Simplify, Spellcheck, Tone, UserPrompt } = InsightEnums.PromptType
const service = configurationService.getContentIntelligenceServiceUrl

/**
 * What the AI makes of a text: answers to prompts, or the text written otherwise. Each comes whole, or as a stream whose
 * messages hold an `item` each.
 */
export const insightClient = {
  getCustomInsight: (text: string, prompts: string[], options?: PromptOptions): Answer =>
    ask(text, Custom, { prompts, ...given(options) }),
  streamCustomInsight: (text: string, prompts: string[], callbacks: JobCallbacks, options?: PromptOptions): Stream =>
    follow(text, Custom, { prompts, ...given(options) }, callbacks),

  getUserPromptInsight: (text: string, prompt: string, options?: PromptOptions): Answer =>
    ask(text, UserPrompt, { prompt, ...given(options) }),
  streamUserPromptInsight: (text: string, prompt: string, callbacks: JobCallbacks, options?: PromptOptions): Stream =>
    follow(text, UserPrompt, { prompt, ...given(options) }, callbacks),

  simplifyText: rewrite(Simplify),
  streamSimplifyText: streamRewrite(Simplify),
  spellcheckText: rewrite(Spellcheck),
  streamSpellcheckText: streamRewrite(Spellcheck),
  explainText: rewrite(Explain),
  streamExplainText: streamRewrite(Explain),
  shortenText: rewrite(Shorten),
  streamShortenText: streamRewrite(Shorten),
  lengthenText: rewrite(Lengthen),
  streamLengthenText: streamRewrite(Lengthen),

  changeTone: (text: string, toneStyle: string, options?: InLanguage): Answer =>
    ask(text, Tone, { toneStyle, ...given(options) }),
  streamChangeTone: (text: string, toneStyle: string, callbacks: JobCallbacks, options?: InLanguage): Stream =>
    follow(text, Tone, { toneStyle, ...given(options) }, callbacks),

  /** What a stream has said so far. */
  listCustomInsightStreamMessages: (jobId: string): Task<StreamMessage[]> =>
    sendHttpRequest<{ messages?: StreamMessage[] }>({ url: address`${service()}/insights/stream/${jobId}` }).map(
      ({ messages = [] }) => messages,
    ),
}

function rewrite(type: PromptType) {
  return (text: string, options?: InLanguage): Answer => ask(text, type, options && given(options))
}

function streamRewrite(type: PromptType) {
  return (text: string, callbacks: JobCallbacks, options?: InLanguage): Stream =>
    follow(text, type, options && given(options), callbacks)
}

const ask = (sourceText: string, type: PromptType, context: object | undefined): Answer =>
  sendHttpRequest({
    url: address`${service()}/insights`,
    method: 'POST',
    data: { sourceText, insights: [{ type, context }] },
    multiplex: true,
  })

const follow = (sourceText: string, type: PromptType, context: object | undefined, callbacks: JobCallbacks): Stream =>
  sendHttpRequest<{ jobId: string }>({
    url: address`${service()}/insights/stream`,
    method: 'POST',
    data: { sourceText, insights: [{ type, context }] },
    multiplex: true,
  }).map(({ jobId }) =>
    jobsStreamingService.subscribe(MessageStreamingConstants.Topics.InsightsStream, jobId, callbacks, () =>
      insightClient.listCustomInsightStreamMessages(jobId),
    ),
  )

const given = (options: PromptOptions = {}) => Object.fromEntries(Object.entries(options).filter(([, value]) => value))
