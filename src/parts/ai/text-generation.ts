import { observable, runInAction } from 'mobx'
import { type InsightStream, joinPieces, type WrittenText } from '~/data/ai/text-insights'
import { readRefusal } from '~/platform/requests/failure-texts'
import { isTask } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'

/** Something that the AI does to a text. The second text says how; without any text, it is all that there is. */
export type TextHandler = (text: string, wish: string) => PromiseLike<string | WrittenText | InsightStream>

export interface TextRequest {
  /** What people read while it is under way. */
  label: string
  handler: TextHandler
  wish: string
}

/**
 * What the AI writes for somebody. Each further wish works on the text in sight, and all that has been written stays, to
 * go back to.
 */
export function createTextGeneration(context: string) {
  let end = () => {}
  let newest: { request: TextRequest; source: string } | undefined
  const generation = observable({
    label: '',
    /** Nothing of the new text has come yet. */
    isLoading: false,
    /** The new text, while more of it is coming. */
    draft: undefined as WrittenText | undefined,
    error: '',
    results: observable.array<WrittenText>([], { deep: false }),
    pageIndex: 0,

    get shown(): WrittenText | undefined {
      return generation.draft ?? generation.results[generation.pageIndex]
    },
    get sourceText(): string {
      return generation.results[generation.pageIndex]?.result ?? context
    },

    fetch: (request: TextRequest): void => run(request, generation.sourceText),
    /** The same once more, for another answer. */
    fetchAgain(): void {
      if (newest) run(newest.request, newest.source)
    },
    turnTo: (pageIndex: number): void => set({ pageIndex }),
    /** Whatever comes later is for nobody. Half a text is no answer. */
    stop(): void {
      end()
      set({ isLoading: false, draft: undefined })
    },
  })
  const set = (state: Partial<typeof generation>) => runInAction(() => void Object.assign(generation, state))

  function run(request: TextRequest, source: string): void {
    generation.stop()
    newest = { request, source }
    set({ label: request.label, isLoading: true, error: '' })

    const writing = follow(request, source, {
      write: (draft) => set({ draft, isLoading: false }),
      finish(written) {
        generation.stop()
        if (!written.result) return set({ error: noText() })
        runInAction(() => generation.results.push(written))
        set({ pageIndex: generation.results.length - 1 })
      },
      fail(failure) {
        generation.stop()
        set({ error: readRefusal(failure) ?? noText() })
      },
    })
    end = writing.end
  }
  return generation
}

const noText = () => t('EMPLOYEEAPP.AI.ERRORS.TEXT', 'No text came back. Please try again.')

interface Writing {
  write(draft: WrittenText): void
  finish(written: WrittenText): void
  fail(failure: unknown): void
}

/** Tells how a text comes into being, until that is ended. */
function follow({ handler, wish }: TextRequest, source: string, writing: Writing) {
  let isOver = false
  let ends: (() => void)[] = []

  async function start(): Promise<void> {
    const asked = handler(source, wish)
    if (isTask(asked)) ends.push(asked.cancel)
    const answer = await asked
    if (isOver) return
    if (typeof answer === 'string') return writing.finish({ result: answer })
    if ('result' in answer) return writing.finish(answer)

    let result = ''
    const add = (piece: string) => {
      result = joinPieces(result, piece)
      return { result }
    }
    const endStream = answer.streamSubscriber({
      next: (piece) => isOver || writing.write(add(piece)),
      complete: (piece) => isOver || writing.finish(add(piece)),
      error: (message) => isOver || writing.fail(message),
    })
    // All of it may have been there already.
    if (isOver) endStream()
    else ends.push(endStream)
  }
  start().catch((failure: unknown) => isOver || writing.fail(failure))

  return {
    end() {
      isOver = true
      ends.forEach((end) => end())
      ends = []
    },
  }
}
