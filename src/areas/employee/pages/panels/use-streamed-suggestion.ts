import { useEffect, useEffectEvent, useState } from 'react'
import type { JobCallbacks } from '~/platform/streams/job-follower'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import type { StreamMessage } from '~/platform/streams/stream-message'

interface Options<Data> {
  /** Answers how to end the stream. */
  streamFetcher(callbacks: JobCallbacks): PromiseLike<() => void>
  /** The same question, answered as a whole. */
  defaultFetcher(): PromiseLike<Data>
  /** Adds a message to what there is so far. */
  dataCollator(message: StreamMessage, before: Data | undefined): Data
}

interface Suggestion<Data> {
  /** Which of the questions it answers. */
  round: number
  data?: Data
  isFetching: boolean
  error?: unknown
}

/** Asks as soon as it is drawn, and again with `refetch`: in pieces where the stream runs, and else as a whole. */
export function useStreamedSuggestion<Data>(options: Options<Data>) {
  const [round, setRound] = useState(0)
  const [suggestion, setSuggestion] = useState<Suggestion<Data>>({ round, isFetching: true })

  const begin = useEffectEvent((isWanted: () => boolean): PromiseLike<() => void> => {
    const { streamFetcher, defaultFetcher, dataCollator } = options
    const tell = (next: (before: Partial<Suggestion<Data>>) => Omit<Suggestion<Data>, 'round'>) => {
      if (isWanted()) setSuggestion((before) => ({ ...next(before.round === round ? before : {}), round }))
    }
    const add = (message: StreamMessage, isFetching: boolean) =>
      tell(({ data }) => ({ data: dataCollator(message, data), isFetching }))
    if (!jobsStreamingService.getStatus().isStarted) {
      return defaultFetcher().then((data) => {
        tell(() => ({ data, isFetching: false }))
        return () => {}
      })
    }
    return streamFetcher({
      next: (message) => add(message, true),
      complete: (message) => add(message, false),
      error: (error) => tell(({ data }) => ({ data, isFetching: false, error })),
    })
  })

  useEffect(() => {
    let isOver = false
    const stream = Promise.resolve(begin(() => !isOver))
    stream.catch((error: unknown) => isOver || setSuggestion({ round, isFetching: false, error }))
    return () => {
      isOver = true
      // It may not have begun yet.
      stream.then(
        (end) => end(),
        () => {},
      )
    }
  }, [round])

  const { data, isFetching, error } = suggestion.round === round ? suggestion : { isFetching: true }
  return { data, isFetching, error, refetch: () => setRound(round + 1) }
}
