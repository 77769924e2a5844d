import { useEffect, useEffectEvent, useState } from 'react'
import type { Task } from '~/platform/requests/task'
import type { JobCallbacks } from '~/platform/streams/job-follower'
import type { StreamMessage } from '~/platform/streams/stream-message'

interface StreamQuery<Page, Cursor> {
  /** Another one begins anew. Functions may change with each drawing. */
  queryKey: readonly unknown[]
  /** Begins a page. Cancelling its task ends the stream, also before it has begun. */
  streamFetcher(callbacks: JobCallbacks, cursor: Cursor | undefined): Task<unknown>
  /** Where the next page begins. Nothing after the last one. */
  cursorFetcher(page: Page): Cursor | undefined
  /** The page with one more message in it. */
  dataCollator(message: StreamMessage, page: Page | undefined): Page
  options?: { enabled?: boolean; onSuccess?(data: StreamedPages<Page, Cursor>): void }
}

interface StreamedPages<Page, Cursor> {
  pages: Page[]
  /** The cursors behind the pages. */
  pageParams: (Cursor | undefined)[]
}

interface Streamed<Page, Cursor> {
  key: string
  /** Another try is another stream. */
  attempt: number
  /** The page that is being built, or the next one. */
  index: number
  cursor?: Cursor
  data?: StreamedPages<Page, Cursor>
  isFetching: boolean
  error?: unknown
}

/** Pages that the server sends piece by piece. There is never more than one stream, and none without somebody to hear it. */
export function useStreamInfiniteQuery<Page, Cursor>(query: StreamQuery<Page, Cursor>) {
  const { queryKey, options: { enabled = true } = {} } = query
  const key = JSON.stringify(queryKey)
  const [kept, setKept] = useState<Streamed<Page, Cursor>>(() => beginning(key))
  const state = kept.key === key ? kept : beginning<Page, Cursor>(key)
  if (state !== kept) setKept(state)
  const { attempt, index, cursor, data, error } = state

  const begin = useEffectEvent((stream: string) => {
    let page: Page | undefined
    const tell = (change: Partial<Streamed<Page, Cursor>>) =>
      setKept((before) => (nameStream(before) === stream ? { ...before, ...change } : before))
    const collect = (message: StreamMessage): StreamedPages<Page, Cursor> => {
      page = query.dataCollator(message, page)
      return {
        pages: [...(data?.pages.slice(0, index) ?? []), page],
        pageParams: [...(data?.pageParams.slice(0, index) ?? []), query.cursorFetcher(page)],
      }
    }
    const fail = (reason: unknown) => tell({ isFetching: false, error: reason ?? new Error('The stream failed.') })
    const following = query.streamFetcher(
      {
        next: (message) => tell({ data: collect(message) }),
        complete(message) {
          const all = collect(message)
          tell({ data: all, isFetching: false })
          query.options?.onSuccess?.(all)
        },
        error: fail,
      },
      cursor,
    )
    following.then(undefined, fail)
    return following.cancel
  })
  const stream = nameStream(state)
  const isFetching = enabled && state.isFetching
  useEffect(() => (isFetching ? begin(stream) : undefined), [isFetching, stream])

  const nextCursor = data?.pageParams.at(-1)
  const hasNextPage = !isFetching && nextCursor !== undefined
  return {
    data,
    error,
    isFetching,
    isFetchingNextPage: isFetching && data !== undefined,
    hasNextPage,
    /** Nothing after a failure: only `refetch` begins again. */
    fetchNextPage() {
      if (!hasNextPage || error) return
      setKept({ ...state, index: data?.pages.length ?? 0, cursor: nextCursor, isFetching: true })
    },
    refetch() {
      if (!isFetching) setKept({ ...beginning(key), attempt: attempt + 1 })
    },
  }
}

/** Each page of each try has one of its own. */
const nameStream = ({ key, attempt, index }: { key: string; attempt: number; index: number }) =>
  JSON.stringify([key, attempt, index])

const beginning = <Page, Cursor>(key: string): Streamed<Page, Cursor> => ({
  key,
  attempt: 0,
  index: 0,
  isFetching: true,
})
