import { PlatformEnums } from '~/platform/enums/platform-enums'
import { MessageStreamingConstants } from '~/platform/enums/message-streaming-constants'
import { accountOf } from '../core/accounts'
import { startJob } from '../core/message-stream'
import { Refusal } from '../core/refusal'
import type { Call, Operation } from '../core/service'
import { aiConfiguration } from './ai-configuration'

export const hasAI = ({ data, me }: Pick<Call, 'data' | 'me'>): boolean =>
  aiConfiguration(data).isAIEnabled === true && accountOf(me, data).features?.[PlatformEnums.Features.Ai.name] !== false

/** The same operations, for accounts that have AI. */
export function withAI<Path extends string>(operations: Record<Path, Operation>): Record<Path, Operation> {
  const entries = Object.entries<Operation>(operations).map(([route, operation]): [string, Operation] => [
    route,
    (call) => {
      if (!hasAI(call)) throw new Refusal(403, 'There is no AI here.')
      return operation(call)
    },
  ])
  return Object.fromEntries(entries) as Record<Path, Operation>
}

/** Says a text piece by piece, as if somebody were writing it. */
export const streamText = (text: string, type: string, call: Call): { jobId: string } =>
  startJob(
    call,
    MessageStreamingConstants.Topics.InsightsStream,
    inPieces(text).map((result) => ({ item: { type, resultType: 'Text', result } })),
  )

/** Short texts word by word, and long ones in no more pieces than people like to wait for. */
function inPieces(text: string): string[] {
  const words = text.match(/\s*\S+\s*/g) ?? ['']
  const size = Math.ceil(words.length / 12)
  return Array.from({ length: Math.ceil(words.length / size) }, (_, index) =>
    words.slice(index * size, (index + 1) * size).join(''),
  )
}
