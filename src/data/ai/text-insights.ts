import { InsightResultType, TextOption } from '~/platform/enums/insight-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { isRecord } from '~/platform/records'
import { createTask, latest, type Task } from '~/platform/requests/task'
import type { JobCallbacks } from '~/platform/streams/job-follower'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import { t } from '~/platform/texts/texts'
import { contentIntelligenceApiService as ai } from './content-intelligence-api-service'
import type { Insight } from './insight-client'

/** What was written, and what people should know about it. */
export interface WrittenText {
  result: string
  systemMessage?: string
}

export interface StreamHandlers {
  next(text: string): void
  complete(text: string): void
  error(message: string): void
}

/** A text that comes in pieces. Those that came before anybody listened are told first. */
export interface InsightStream {
  /** Answers what ends the stream. */
  streamSubscriber(handlers: StreamHandlers): () => void
}

/** Something that is done to a text. The second text says how. Another call gives up the one before. */
export type TextOperation = (text: string, wish: string) => Task<WrittenText | InsightStream>

/**
 * What the AI can do to texts. They come in pieces while the message stream runs, and as a whole without it. A text stays
 * in its language unless one is given.
 */
export function createTextInsights({ languageKey: language }: { languageKey?: string } = {}) {
  const options = { language }
  return {
    getUserPromptInsight: createOperation(
      (text, prompt) => ai.getUserPromptInsight(text, prompt, options),
      (callbacks, text, prompt) => ai.streamUserPromptInsight(text, prompt, callbacks, options),
    ),
    changeTone: createOperation(
      (text, tone) => ai.changeTone(text, tone, options),
      (callbacks, text, tone) => ai.streamChangeTone(text, tone, callbacks, options),
    ),
    /** Takes a `TextOption`. */
    textOptions: createOperation(
      (text, option) => operationsOf(option).whole(text, options),
      (callbacks, text, option) => operationsOf(option).inPieces?.(text, callbacks, options),
    ),
  }
}

const operations = {
  [TextOption.lengthen]: { whole: ai.lengthenText, inPieces: ai.streamLengthenText },
  [TextOption.shorten]: { whole: ai.shortenText, inPieces: ai.streamShortenText },
  [TextOption.simplify]: { whole: ai.simplifyText, inPieces: ai.streamSimplifyText },
  [TextOption.explain]: { whole: ai.explainText, inPieces: ai.streamExplainText },
  // Only a whole text can be compared with the one before.
  [TextOption.spellCheck]: { whole: ai.spellcheckText, inPieces: undefined },
} satisfies Record<ValueOf<typeof TextOption>, object>

function operationsOf(option: string) {
  const isKnown = (name: string): name is keyof typeof operations => Object.hasOwn(operations, name)
  if (!isKnown(option)) throw new Error(`Text option '${option}' not implemented.`)
  return operations[option]
}

type Ask = (text: string, wish: string) => Task<{ items: Insight[] }>
type Follow = (callbacks: JobCallbacks, text: string, wish: string) => Task<() => void> | undefined

function createOperation(ask: Ask, follow: Follow): TextOperation {
  return latest((text: string, wish: string): Task<WrittenText | InsightStream> => {
    const stream = jobsStreamingService.getStatus().isStarted ? createInsightStream(follow, text, wish) : undefined
    return stream ?? ask(text, wish).map(({ items }) => readWhole(items[0], text))
  })
}

function readWhole(item: Insight | undefined, text: string): WrittenText {
  const result = readInsightText(item)
  const isCorrect = item?.type === 'FixIssue' && result === text
  return {
    result,
    ...(isCorrect && { systemMessage: t('EDITOR.PLUGIN.ASK_AI.SPELLCHECK_CORRECT', 'There is nothing to correct.') }),
  }
}

/** Nothing for an operation that has no stream. Cancelled, it ends the stream, however far that has come. */
function createInsightStream(follow: Follow, text: string, wish: string): Task<InsightStream> | undefined {
  let handlers: StreamHandlers | undefined
  const early: ((listener: StreamHandlers) => void)[] = []
  const tell = (event: (listener: StreamHandlers) => void) => (handlers ? event(handlers) : void early.push(event))

  const started = follow(
    {
      next: ({ item }) => tell(({ next }) => next(readInsightText(item))),
      complete: ({ item }) => tell(({ complete }) => complete(readInsightText(item))),
      error: ({ message = '' }) => tell(({ error }) => error(message)),
    },
    text,
    wish,
  )
  if (!started) return undefined
  return createTask((work) => {
    let end = () => {}
    started.then((endStream) => {
      end = endStream
      work.resolve({
        streamSubscriber(given) {
          handlers = given
          early.splice(0).forEach((event) => event(given))
          return endStream
        },
      })
    }, work.reject)
    return () => {
      started.cancel()
      end()
    }
  })
}

/** The text in an answer, or in a message of one that comes in pieces. */
export const readInsightText = (item: unknown): string =>
  isRecord(item) && item.resultType === InsightResultType.text && typeof item.result === 'string' ? item.result : ''

/** Some servers send the next piece, others all that there is so far. */
export const joinPieces = (text: string, piece: string): string =>
  text && piece.startsWith(text) ? piece : text + piece
