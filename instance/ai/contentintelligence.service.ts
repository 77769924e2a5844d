import type { AIConfiguration } from '~/data/ai/content-intelligence-api-service'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { accountOf } from '../core/accounts'
import { messagesOfJob, startJob } from '../core/message-stream'
import { Refusal } from '../core/refusal'
import { type Call, defineService, type Operation } from '../core/service'
import { contentFeedConfiguration } from '../feeds/content-feed-configuration'
import { conversationOperations } from './conversations'
import { pictureOperations } from './made-pictures'
import { type Insight, rewrite } from './rewrite'

interface InsightRequest {
  sourceText: string
  insights: Insight[]
}

/** Nobody here is clever, but whatever is asked for, people see that something was done. */
export const service = defineService({
  operations: {
    'GET /configurations': (call): AIConfiguration => {
      const isAIEnabled = hasAI(call)
      return { isAIEnabled, enableTranslations: isAIEnabled }
    },
    ...withAI({
      'POST /insights': ({ body }) => {
        const { sourceText, insights } = body<InsightRequest>()
        const write = (insight: Insight) => ({
          type: insight.type,
          resultType: 'Text',
          result: rewrite(sourceText, insight),
        })
        return { items: insights.map(write) }
      },
      'POST /insights/stream': (call) => {
        const { sourceText, insights } = call.body<InsightRequest>()
        const [insight = { type: 'Custom' }] = insights
        const pieces = inPieces(rewrite(sourceText, insight))
        const messages = pieces.map((result) => ({ item: { type: insight.type, resultType: 'Text', result } }))
        return startJob(call, MessageStreamingConstants.Topics.InsightsStream, messages)
      },
      ...pictureOperations,
      ...conversationOperations,
    }),
    'GET /insights/stream/:jobId': (call) => ({ messages: messagesOfJob(call, call.params.jobId) }),
  },
})

const hasAI = ({ data, me }: Pick<Call, 'data' | 'me'>): boolean =>
  contentFeedConfiguration(data).generativeAI?.currentValue === 'On' &&
  accountOf(me, data).features?.[PlatformEnums.Features.Ai.name] !== false

function withAI<Path extends string>(operations: Record<Path, Operation>): Record<Path, Operation> {
  const entries = Object.entries<Operation>(operations).map(([route, operation]): [string, Operation] => [
    route,
    (call) => {
      if (!hasAI(call)) throw new Refusal(403, 'There is no AI here.')
      return operation(call)
    },
  ])
  return Object.fromEntries(entries) as Record<Path, Operation>
}

/** Short texts word by word, and long ones in no more pieces than people like to wait for. */
function inPieces(text: string): string[] {
  const words = text.match(/\s*\S+\s*/g) ?? ['']
  const size = Math.ceil(words.length / 12)
  return Array.from({ length: Math.ceil(words.length / size) }, (_, index) =>
    words.slice(index * size, (index + 1) * size).join(''),
  )
}
