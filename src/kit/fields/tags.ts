import { type ReactNode, useEffect, useRef, useState } from 'react'
import { askTwice } from '~/platform/session/ask-again'
import {
  type RetrieveSuggestions,
  type SuggestionRow,
  type TypedValue,
  isHeading,
  isSameText,
  keyOfRow,
  textOfRow,
} from './suggestions'

/** A row that was chosen, or a text that was typed. */
export type Tag<Row extends SuggestionRow = SuggestionRow> = (Row | TypedValue) & {
  /** Stands out as wrong until people remove it. */
  invalid?: boolean
  /** Can't be removed. */
  readOnly?: boolean
  /** Says why, or what the tag stands for: a tap on it shows this. */
  tooltip?: ReactNode
}

interface Settings<Row extends SuggestionRow> {
  tags: readonly Tag<Row>[]
  onChange: (tags: Tag<Row>[]) => void
  retrieveItemsAsync?: RetrieveSuggestions<Row>
  allowCustomValues: boolean
  checkTag?: (tag: Tag<Row>) => boolean | PromiseLike<boolean>
  maxTags: number
  /** Nobody could say whether these texts are known. */
  onUnanswered: (texts: string[]) => void
}

/** Adds and removes tags. A typed text that must be looked up or checked first waits in `waiting` meanwhile. */
export function useTags<Row extends SuggestionRow>(settings: Settings<Row>) {
  const { tags, onChange, retrieveItemsAsync, allowCustomValues, checkTag, maxTags } = settings
  const [waiting, setWaiting] = useState<readonly string[]>([])
  const newest = useRef(settings)
  useEffect(() => {
    newest.current = settings
  })

  const lookUp = async (text: string): Promise<Tag<Row>> => {
    const answer = retrieveItemsAsync && (await askTwice(() => retrieveItemsAsync(text, { start: 0, limit: 20 })))
    const rows = answer ? ('items' in answer ? answer.items : answer) : []
    return rows.find((row) => !isHeading(row) && isSameText(textOfRow(row), text)) ?? { value: text, invalid: true }
  }

  /** Nothing when it couldn't be looked up. */
  const settle = async (tag: Tag<Row>): Promise<Tag<Row> | undefined> => {
    const known = isTyped(tag) && !allowCustomValues ? await lookUp(tag.value).catch(() => undefined) : tag
    if (!known) return undefined
    try {
      const isRight = !known.invalid && (await (checkTag?.(known) ?? true))
      return isRight ? known : { ...known, invalid: true }
    } catch {
      return { ...known, invalid: true }
    }
  }

  /** Answers the texts that no longer fitted in. */
  const add = (candidates: readonly (Row | TypedValue)[]): string[] => {
    const keys = new Set(tags.map(comparable))
    const fresh = candidates.filter((tag) => !keys.has(comparable(tag)) && keys.add(comparable(tag)))
    const room = Math.max(maxTags - tags.length - waiting.length, 0)
    const added = fresh.slice(0, room)
    const mustWait = checkTag !== undefined || (!allowCustomValues && added.some(isTyped))

    if (added.length > 0 && !mustWait) onChange([...tags, ...added])
    if (added.length > 0 && mustWait) {
      const texts = added.map(textOfRow)
      setWaiting((waiting) => [...waiting, ...texts])
      void Promise.all(added.map(settle)).then((settled) => {
        setWaiting((waiting) => waiting.filter((text) => !texts.includes(text)))
        const { tags, onChange, onUnanswered } = newest.current
        const keys = new Set(tags.map(comparable))
        const known = settled.filter((tag) => tag !== undefined)
        if (known.length > 0) onChange([...tags, ...known.filter((tag) => !keys.has(comparable(tag)))])
        if (known.length < settled.length) onUnanswered(texts.filter((_, index) => !settled[index]))
      })
    }
    return fresh.slice(room).map(textOfRow)
  }

  return {
    waiting,
    isFull: tags.length + waiting.length >= maxTags,
    add,
    addTexts: (texts: readonly string[]) => add(texts.filter(Boolean).map((text) => ({ value: text }))),
    find: (row: Row) => tags.find((tag) => comparable(tag) === comparable(row)),
    remove: (removed: Tag<Row>) => onChange(tags.filter((tag) => tag !== removed)),
    removeLast() {
      const last = tags.findLastIndex((tag) => !tag.readOnly)
      if (last !== -1) onChange(tags.filter((_, index) => index !== last))
    },
  }
}

/** "a, b; c" and lists with a line for each. */
export const splitList = (text: string): string[] => text.split(separator).map((piece) => piece.trim())
export const separator = /[,;\n\r]/

const isTyped = (tag: SuggestionRow): tag is TypedValue => tag.id === undefined && tag.value !== undefined
const comparable = (tag: SuggestionRow) => keyOfRow(tag).toLowerCase()
