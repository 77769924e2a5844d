import type { AIConfiguration, TranslationRequest } from '~/data/ai/content-intelligence-api-service'
import { messagesOfJob } from '../core/message-stream'
import { Refusal } from '../core/refusal'
import { type Call, defineService } from '../core/service'
import { administersEverything } from '../locations/location-tree'
import { agreementOperations } from './agreements'
import { aiConfiguration } from './ai-configuration'
import { conversationOperations } from './conversations'
import { pictureOperations } from './made-pictures'
import { type Insight, rewrite } from './rewrite'
import { translate } from './translate'
import { hasAI, streamText, withAI } from './with-ai'

interface InsightRequest {
  sourceText: string
  insights: Insight[]
}

/** Nobody here is clever, but whatever is asked for, people see that something was done. */
export const service = defineService({
  operations: {
    'GET /configurations': showConfiguration,
    'PATCH /configurations': (call) => {
      const { me, data } = call
      if (!administersEverything(me, data)) throw new Refusal(403)
      Object.assign(aiConfiguration(data), call.body<AIConfiguration>())
      return showConfiguration(call)
    },
    ...agreementOperations,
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
        return streamText(rewrite(sourceText, insight), insight.type, call)
      },
      'POST /translations': ({ body }) =>
        body<TranslationRequest>().items.flatMap(({ reference, targetLanguages, text, type }) =>
          targetLanguages.map((targetLanguage) => ({
            reference,
            targetLanguage,
            text: translate(text, targetLanguage, type),
          })),
        ),
      ...pictureOperations,
      ...conversationOperations,
    }),
    'GET /insights/stream/:jobId': (call) => ({ messages: messagesOfJob(call, call.params.jobId) }),
  },
})

/** What is off for the account is off, whatever somebody has settled. */
function showConfiguration(call: Call): AIConfiguration {
  const isAIEnabled = hasAI(call)
  return { isAIEnabled, enableTranslations: isAIEnabled && aiConfiguration(call.data).enableTranslations }
}
