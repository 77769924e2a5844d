import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { IconShape } from '~/kit/icons/icon'
import { plainWords } from '~/platform/texts/plain-words'
import { isRecord } from '~/platform/records'
import type { Task } from '~/platform/requests/task'
import { keepAsking } from '~/platform/session/ask-again'
import { getLocale } from '~/platform/texts/texts'

/** What `ComboBox` and `TagInput` offer. A row may carry anything else that its own drawing or its reader needs. */
export interface SuggestionRow {
  id?: string
  value?: string
  /** What people read; `name` and `value` do if it is missing. */
  label?: string
  name?: string
  icon?: IconShape
  disabled?: boolean
  /** A heading above the rows that follow. */
  _isGroup?: boolean
}

/** A text that people typed instead of choosing a row. */
export interface TypedValue extends SuggestionRow {
  id?: undefined
  value: string
}

export interface RowRange {
  /** How many rows came before, headings included. */
  start: number
  limit: number
}

export type RetrieveSuggestions<Row> = (
  text: string,
  page: RowRange,
) => PromiseLike<readonly Row[] | { items: readonly Row[]; size?: number }>

export const textOfRow = (row: SuggestionRow): string => row.label ?? row.name ?? row.value ?? ''
/** A row that can't be chosen: it heads the ones that follow. */
export const isHeading = ({ _isGroup: isGroup = false }: SuggestionRow): boolean => isGroup
export const isSameText = (one: string, other: string): boolean => {
  const [first, second] = [one, other].map((text) => text.trim().toLocaleLowerCase(getLocale()))
  return first === second
}
/** Whether each typed word stands in one of the row's texts, also in those that it doesn't show. */
export function isMeantBy(row: SuggestionRow, typed: string): boolean {
  const words = plainWords(typed).split(' ').filter(Boolean)
  const texts = textsIn(row).map(plainWords)
  return words.length > 0 && words.every((word) => texts.some((text) => text.includes(word)))
}

/** A row may hold the record that it stands for. What lies deeper says nothing about it. */
function textsIn(value: unknown, depth = 0): string[] {
  if (typeof value === 'string') return [value]
  if (!isRecord(value) || depth > 2) return []
  return Object.entries(value).flatMap(([name, inner]) => (/id$/i.test(name) ? [] : textsIn(inner, depth + 1)))
}

export const keyOfRow = (row: SuggestionRow): string => row.id ?? row.value ?? textOfRow(row)

export interface SuggestionTiming {
  /** Milliseconds without a key before the search goes out. */
  pause?: number
  /** Takes the rows of an earlier text away at once, where people would take them for the answer. */
  hidesEarlier?: boolean
}

interface Found<Row> {
  /** What was searched for. */
  text: string
  rows: readonly Row[]
  /** How many rows the server has given; rows that came twice count here only. */
  position: number
  isComplete: boolean
}

/**
 * The rows for what is typed, page by page. Answers to an earlier text never show. The rows of the last text stay until
 * the new ones are there, unless asked otherwise.
 */
export function useSuggestions<Row extends SuggestionRow>(
  retrieve: RetrieveSuggestions<Row>,
  text: string,
  isOpen: boolean,
  { pause = pauseInTyping, hidesEarlier = false }: SuggestionTiming = {},
) {
  const [found, setFound] = useState<Found<Row>>()
  /** The request that runs or has failed. */
  const [request, setRequest] = useState<{ text: string; hasFailed: boolean }>()
  const [shown, setShown] = useState(pageSize)
  const running = useRef<Task<unknown>>(undefined)

  const [wasOpen, setWasOpen] = useState(isOpen)
  if (wasOpen !== isOpen) {
    setWasOpen(isOpen)
    setFound(undefined)
    setRequest(undefined)
  }

  const load = (before?: Found<Row>) => {
    running.current?.cancel()
    setRequest({ text, hasFailed: false })
    const task = keepAsking(
      () => retrieve(text, { start: before?.position ?? 0, limit: pageSize }),
      () => {
        setRequest({ text, hasFailed: true })
        // Hits for an earlier text would be taken for those of this one.
        setFound((found) => (found?.text === text ? found : undefined))
      },
    )
    running.current = task
    task.then(
      (answer) => {
        setFound(join(text, before, answer))
        setRequest(undefined)
        if (!before) setShown(pageSize)
      },
      () => {},
    )
  }

  const loadFirstPage = useEffectEvent(() => load())
  useEffect(() => {
    if (!isOpen) return undefined
    const timer = setTimeout(loadFirstPage, text ? pause : 0)
    return () => {
      clearTimeout(timer)
      running.current?.cancel()
    }
  }, [isOpen, text, pause])

  const isCurrent = found?.text === text
  const hasFailed = request?.text === text && request.hasFailed
  const loaded = found?.rows.length ?? 0
  return {
    /** Missing until the first answer. */
    rows: isCurrent || !hidesEarlier ? found?.rows.slice(0, shown) : undefined,
    isLoading: !hasFailed && (!isCurrent || request !== undefined),
    hasFailed,
    /** These are hits for an earlier text, until the new ones are there. */
    isOutdated: found !== undefined && !isCurrent,
    hasMore: isCurrent && !hasFailed && (loaded > shown || !found.isComplete),
    showMore() {
      setShown(shown + pageSize)
      const isRunning = request !== undefined
      if (isCurrent && !isRunning && !found.isComplete && loaded <= shown + pageSize) load(found)
    },
    tryAgain: () => load(isCurrent ? found : undefined),
  }
}

/** Also how many rows are drawn at a time of a list that came whole. */
const pageSize = 40
const pauseInTyping = 180

function join<Row extends SuggestionRow>(
  text: string,
  before: Found<Row> | undefined,
  answer: readonly Row[] | { items: readonly Row[]; size?: number },
): Found<Row> {
  const [items, size] = 'items' in answer ? [answer.items, answer.size] : [answer, undefined]
  const known = new Set(before?.rows.filter((row) => !isHeading(row)).map(keyOfRow))
  const added = before ? items.filter((row) => isHeading(row) || !known.has(keyOfRow(row))) : items
  const position = (before?.position ?? 0) + items.length
  // A source that knows no pages gives the same rows again.
  const hasNews = added.some((row) => !isHeading(row))
  return {
    text,
    rows: hasNews ? [...(before?.rows ?? []), ...added] : (before?.rows ?? []),
    position,
    isComplete: !hasNews || (size === undefined ? items.length < pageSize : position >= size),
  }
}
