import { type ReactNode, useEffect, useRef, useState } from 'react'
import { forEachFew } from '~/platform/promises'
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

/** Whether a tag is right. In place of `false`, a text says what is wrong with it. */
export type CheckTag<Row extends SuggestionRow> = (tag: Tag<Row>) => boolean | string | PromiseLike<boolean | string>

interface Settings<Row extends SuggestionRow> {
  tags: readonly Tag<Row>[]
  onChange: (tags: Tag<Row>[]) => void
  retrieveItemsAsync?: RetrieveSuggestions<Row>
  allowCustomValues: boolean | 'ifNoRow'
  checkTag?: CheckTag<Row>
  maxTags: number
  /** Nobody could say whether these texts are known. */
  onUnanswered: (texts: string[]) => void
}

/**
 * Adds and removes tags. Typed texts that must be looked up or checked first wait in `waiting` meanwhile, and each is a tag
 * as soon as it is ready.
 */
export function useTags<Row extends SuggestionRow>(given: Settings<Row>) {
  const { isAllKnown, forgetUnknown, ...known } = useKnownTags(given)
  const settings = { ...given, ...known }
  const { tags, onChange, retrieveItemsAsync, allowCustomValues, checkTag, maxTags } = settings
  const looksUpTexts = allowCustomValues !== true
  const [waiting, setWaiting] = useState<readonly string[]>([])
  /** Another one once people have taken back what waits. */
  const round = useRef({})
  const newest = useRef(settings)
  useEffect(() => {
    newest.current = settings
  })

  const lookUp = async (text: string): Promise<Tag<Row>> => {
    const answer = retrieveItemsAsync && (await askTwice(() => retrieveItemsAsync(text, { start: 0, limit: 20 })))
    const rows = answer ? ('items' in answer ? answer.items : answer) : []
    const row = rows.find((one) => !isHeading(one) && isSameText(textOfRow(one), text))
    return row ?? { value: text, ...(!allowCustomValues && { invalid: true }) }
  }

  /** Nothing when it couldn't be looked up. */
  const settle = async (tag: Tag<Row>): Promise<Tag<Row> | undefined> => {
    const known = isTyped(tag) && looksUpTexts ? await lookUp(tag.value).catch(() => undefined) : tag
    if (!known) return undefined
    try {
      const answer = !known.invalid && (await (checkTag?.(known) ?? true))
      if (answer === true) return known
      return { ...known, invalid: true, ...(answer && { tooltip: answer }) }
    } catch {
      return { ...known, invalid: true }
    }
  }

  const addWaiting = async (candidates: readonly (Row | TypedValue)[]) => {
    const ownRound = round.current
    setWaiting((waiting) => [...waiting, ...candidates.map(textOfRow)])
    const unanswered: string[] = []
    const order = new Map<string, number>()
    await forEachFew([...candidates.entries()], async ([index, candidate]) => {
      const tag = await settle(candidate)
      if (round.current !== ownRound) return
      const text = textOfRow(candidate)
      if (!tag) return void unanswered.push(text)
      setWaiting((waiting) => waiting.filter((one) => one !== text))
      const { tags, onChange } = newest.current
      if (tags.some((one) => comparable(one) === comparable(tag))) return
      // They stay in the order in which people had them.
      order.set(comparable(tag), index)
      const next = tags.findIndex((one) => (order.get(comparable(one)) ?? -1) > index)
      const all = tags.toSpliced(next === -1 ? tags.length : next, 0, tag)
      // The next one may be ready before this one is drawn.
      newest.current = { ...newest.current, tags: all }
      onChange(all)
    })
    if (unanswered.length === 0 || round.current !== ownRound) return
    setWaiting((waiting) => waiting.filter((one) => !unanswered.includes(one)))
    newest.current.onUnanswered(unanswered)
  }

  /** Answers the texts that no longer fitted in. Whoever knows that no row is called so needn't look again. */
  const add = (candidates: readonly (Row | TypedValue)[], isLookedUp = !looksUpTexts): string[] => {
    const keys = new Set([...tags.map(comparable), ...waiting.map((text) => text.toLowerCase())])
    const fresh = candidates.filter((tag) => !keys.has(comparable(tag)) && keys.add(comparable(tag)))
    const room = Math.max(maxTags - tags.length - waiting.length, 0)
    const added = fresh.slice(0, room)
    const mustWait = checkTag !== undefined || (!isLookedUp && added.some(isTyped))
    if (added.length > 0 && !mustWait) onChange([...tags, ...added])
    if (added.length > 0 && mustWait) void addWaiting(added)
    return fresh.slice(room).map(textOfRow)
  }

  return {
    /** With those that nobody knows. */
    tags,
    isAllKnown,
    waiting,
    /** What waits, and what nobody knows. */
    forgetUnsettled() {
      round.current = {}
      setWaiting([])
      forgetUnknown()
    },
    isFull: tags.length + waiting.length >= maxTags,
    add,
    addTexts: (texts: readonly string[], findRow: (text: string) => Row | undefined, isLookedUp?: boolean) =>
      add(
        texts
          .flatMap((text) => (separateAddresses(text) === text ? text : splitList(text)))
          .filter(Boolean)
          .map((text) => findRow(text) ?? { value: text }),
        isLookedUp,
      ),
    find: (row: Row) => tags.find((tag) => comparable(tag) === comparable(row)),
    remove: (removed: Tag<Row>) => onChange(tags.filter((tag) => tag !== removed)),
    removeLast() {
      const last = tags.findLastIndex((tag) => !tag.readOnly)
      if (last !== -1) onChange(tags.filter((_, index) => index !== last))
    },
  }
}

/**
 * Where only known tags count, a text that nothing is called by stays in the field, for people to see. Whoever keeps the
 * tags never hears of it, and so can't save it.
 */
function useKnownTags<Row extends SuggestionRow>({ tags, onChange, allowCustomValues }: Settings<Row>) {
  const [unknown, setUnknown] = useState<readonly Tag<Row>[]>([])
  const isUnknown = (tag: Tag<Row>) => !allowCustomValues && tag.invalid === true && isTyped(tag)
  return {
    tags: [...tags, ...unknown],
    isAllKnown: unknown.length === 0,
    forgetUnknown: () => setUnknown([]),
    onChange(all: Tag<Row>[]) {
      setUnknown(all.filter(isUnknown))
      const known = all.filter((tag) => !isUnknown(tag))
      if (known.length !== tags.length || known.some((tag, index) => tag !== tags[index])) onChange(known)
    },
  }
}

/** "a, b; c" and lists with a line for each. */
export const splitList = (text: string): string[] =>
  separateAddresses(text)
    .split(separator)
    .map((piece) => piece.trim())
export const separator = /[,;\n\r]/

/**
 * Mail programs copy people as "Berg, Anna <anna@pellandry.example>". Only their addresses stay. Others put nothing but
 * a blank between two addresses.
 */
const separateAddresses = (text: string): string =>
  text
    .replaceAll(/([^;\n\r<>]*)<([^\s<>]+@[^\s<>]+)>/g, (_, before: string, address: string) =>
      [...before.split(',').filter((piece) => piece.includes('@')), '', address, ''].join(';'),
    )
    .replaceAll(/(?<=\S@\S+)[ \t]+(?=[^\s@]+@\S)/g, ';')

export const isTyped = (tag: SuggestionRow): tag is TypedValue => tag.id === undefined && tag.value !== undefined
const comparable = (tag: SuggestionRow) => keyOfRow(tag).toLowerCase()
