import type { AIConfiguration } from '~/data/ai/content-intelligence-api-service'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { accountOf } from '../core/accounts'
import { messagesOfJob, startJob } from '../core/message-stream'
import { defineService } from '../core/service'
import { contentFeedConfiguration } from '../feeds/content-feed-configuration'

interface InsightRequest {
  sourceText: string
  insights: { type: string; context?: { prompt?: string } }[]
}

/** Helps people write. Nobody here is clever: the answer is the text's own first sentence, or that of the wish. */
export const service = defineService({
  operations: {
    'GET /configurations': ({ data, me }): AIConfiguration => {
      const isSwitchedOff = accountOf(me, data).features?.[PlatformEnums.Features.Ai.name] === false
      const isAIEnabled = !isSwitchedOff && contentFeedConfiguration(data).generativeAI?.currentValue === 'On'
      return { isAIEnabled, enableTranslations: isAIEnabled }
    },
    'POST /insights': ({ body }) => {
      const { sourceText, insights } = body<InsightRequest>()
      return {
        items: insights.map(({ type, context }) => ({
          type,
          resultType: 'Text',
          result: firstSentence(sourceText || (context?.prompt ?? '')),
        })),
      }
    },
    'POST /insights/stream': (call) => {
      const { sourceText, insights } = call.body<InsightRequest>()
      const words = firstSentence(sourceText).match(/\S+\s*/g) ?? ['']
      const pieces = words.map((result) => ({ item: { type: insights[0]?.type, resultType: 'Text', result } }))
      return startJob(call, MessageStreamingConstants.Topics.InsightsStream, pieces)
    },
    'GET /insights/stream/:jobId': (call) => ({ messages: messagesOfJob(call, call.params.jobId) }),
  },
})

const firstSentence = (text: string): string => /^[^.!?]*[.!?]?/.exec(text)?.[0] ?? ''
