import { type KeyboardEvent, type ReactNode, useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import type { IconShape } from '~/kit/icons/icon'
import {
  type RetrieveSuggestions,
  type SuggestionRow,
  type SuggestionTiming,
  isHeading,
  isMeantBy,
  isSameText,
  keyOfRow,
  textOfRow,
  useSuggestions,
} from './suggestions'

/** An action below the suggestions, such as "Invite a guest". */
export interface FooterItem {
  label: string
  icon?: IconShape
  /** `keywords` is what was typed. */
  onClick: (typed: { keywords: string }) => void
}

export interface SuggestionOptions<Row extends SuggestionRow> {
  /** Gives the rows for a text; called again for each page while people scroll. */
  retrieveItemsAsync: RetrieveSuggestions<Row>
  /** Rows for a text that need no search. They show at once, above those that are found. */
  getRowsAtHand?: (text: string) => readonly Row[]
  /** Draws the inside of a row; its text, with the typed part marked, unless given. */
  renderItem?: (row: Row, typed: string) => ReactNode
  /** A function gets the rows that were found. */
  footerItems?: readonly FooterItem[] | ((rows: readonly Row[]) => readonly FooterItem[])
  /** "Nothing found" unless given. A function gets what was typed. */
  emptyText?: ReactNode | ((typed: string) => ReactNode)
}

interface Settings<Row extends SuggestionRow> extends SuggestionOptions<Row>, SuggestionTiming {
  typed: string
  isOpen: boolean
  /** People have gone on, and no list shows: the rows are only looked through for what they have typed. */
  isLeft?: boolean
  setIsOpen: (isOpen: boolean) => void
  isChosen: (row: Row) => boolean
  onChoose: (row: Row) => void
  /** Offers what is typed as a choice of its own. */
  onChooseText?: (text: string) => void
  /** What Enter does unless people have gone to a suggestion; without it, Enter takes what they most likely mean. */
  onSubmit?: () => void
  /** The rows for what is typed are here, or can't be had. */
  onLoaded?: () => void
}

/** All that can be reached with the arrow keys, and headings. */
export type Entry<Row> = { key: string; isOff?: boolean } & (
  | { kind: 'row'; row: Row }
  | { kind: 'text' }
  | { kind: 'retry' }
  | { kind: 'footer'; item: FooterItem }
)

/** Of a React event, or of one that an editor hears first. */
type PressedKey = Pick<KeyboardEvent, 'key' | 'preventDefault' | 'stopPropagation'> & {
  nativeEvent: { isComposing: boolean }
}

/**
 * Suggestions below an <input> that keeps the focus: the arrow keys reach everything that can be chosen, "Try again" and
 * the actions below included. Spread `inputProps` on the input and `listProps` on a `SuggestionList`.
 */
export function useSuggestionList<Row extends SuggestionRow>(settings: Settings<Row>) {
  const { typed, isOpen, setIsOpen, isChosen, onChoose, onChooseText, onSubmit, footerItems = [] } = settings
  const isWanted = isOpen || settings.isLeft === true
  const search = useSuggestions(settings.retrieveItemsAsync, typed, isWanted, settings)
  const listId = useId()
  const text = typed.trim()
  const atHand = isWanted ? (settings.getRowsAtHand?.(text) ?? []) : []
  const found = atHand.length > 0 ? { ...search, rows: joinRows(atHand, search.rows ?? []) } : search
  const rows = found.rows ?? []
  const findRow = (text: string) =>
    rows.find((row) => !isHeading(row) && !row.disabled && isSameText(textOfRow(row), text))

  const entries: Entry<Row>[] = [
    ...rows.map(
      (row) => ({ kind: 'row', row, key: `row ${keyOfRow(row)}`, isOff: isHeading(row) || row.disabled }) as const,
    ),
    ...(found.hasFailed ? [{ kind: 'retry', key: 'retry' } as const] : []),
    ...(onChooseText && text && !findRow(text) ? [{ kind: 'text', key: 'text' } as const] : []),
    ...(typeof footerItems === 'function' ? footerItems(rows) : footerItems).map(
      (item) => ({ kind: 'footer', item, key: `footer ${item.label}` }) as const,
    ),
  ]
  const choices = entries.filter((entry) => !entry.isOff)

  // A mark belongs to a text; "row" marks the first one. Until people set one, Enter takes what they most likely mean.
  const [marked, setMarked] = useState({ typed, key: '' })
  if (marked.typed !== typed) setMarked({ typed, key: '' })
  const mark = (entry?: Entry<Row>) => entry && setMarked({ typed, key: entry.key })
  const isLikely = (entry: Entry<Row>) => {
    if (onChooseText) return entry.kind === 'text' || (entry.kind === 'row' && entry.row === findRow(text))
    return entry.kind === 'row' && !found.isLoading && isMeantBy(entry.row, text)
  }
  const chosen = choices.find(({ key, kind }) => [key, kind].includes(marked.key))
  const likely = text && !onSubmit ? choices.find(isLikely) : undefined
  const active = chosen ?? likely

  const pick = (entry: Entry<Row>) => {
    if (entry.isOff) return
    if (entry.kind === 'retry') return found.tryAgain()
    if (entry.kind === 'row') return onChoose(entry.row)
    if (entry.kind === 'text') return onChooseText?.(text)
    setIsOpen(false)
    entry.item.onClick({ keywords: text })
  }

  /** For which Enter came before the rows did. It counts once they are here, unless people have typed on. */
  const entered = useRef<string>(undefined)
  const catchUp = useEffectEvent(() => {
    const isMeant = isWanted && entered.current === typed
    entered.current = undefined
    if (isMeant && likely) pick(likely)
    else settings.onLoaded?.()
  })
  // What got lost may come later.
  const outcome = found.isLoading ? undefined : found.hasFailed ? 'lost' : 'here'
  useEffect(() => {
    if (outcome) catchUp()
  }, [outcome])

  const onKeyDown = (event: PressedKey) => {
    if (event.nativeEvent.isComposing) return
    const step = event.key === 'ArrowDown' ? 1 : event.key === 'ArrowUp' ? -1 : 0
    if (step !== 0) {
      event.preventDefault()
      if (!isOpen) return setIsOpen(true)
      const isInField = !chosen && likely?.kind !== 'row'
      // Down leads to the first row, also to one that is still on its way.
      if (step > 0 && isInField && (found.isLoading || choices[0]?.kind === 'row')) {
        return setMarked({ typed, key: 'row' })
      }
      const position = active ? choices.indexOf(active) : step > 0 ? -1 : choices.length
      mark(choices[position + step])
      if (step > 0 && position >= choices.length - 2 && found.hasMore) found.showMore()
    } else if (event.key === 'Enter' && (isOpen || onSubmit)) {
      // Also while the list loads: the form around must not go off with the old value.
      event.preventDefault()
      if (isOpen && active) pick(active)
      else if (onSubmit) onSubmit()
      else if (text && found.isLoading) entered.current = typed
    } else if (event.key === 'Escape' && isOpen) {
      event.preventDefault()
      event.stopPropagation()
      setIsOpen(false)
    }
  }

  return {
    /** The row that is called exactly so. */
    findRow,
    inputProps: {
      role: 'combobox',
      'aria-autocomplete': 'list',
      'aria-expanded': isOpen,
      'aria-controls': isOpen ? listId : undefined,
      'aria-activedescendant': isOpen && active ? entryId(listId, active.key) : undefined,
      autoComplete: 'off',
      onKeyDown,
    } as const,
    listProps: {
      listId,
      entries,
      active,
      mark,
      pick,
      isChosen,
      found,
      typed: text,
      renderItem: settings.renderItem,
      emptyText: settings.emptyText,
    },
  }
}

/** Each row once, and no heading that nothing follows. */
function joinRows<Row extends SuggestionRow>(atHand: readonly Row[], found: readonly Row[]): Row[] {
  const known = new Set(atHand.map(keyOfRow))
  const others = found.filter((row) => isHeading(row) || !known.has(keyOfRow(row)))
  const isFollowed = (index: number) => others[index + 1] !== undefined && !isHeading(others[index + 1] ?? {})
  return [...atHand, ...others.filter((row, index) => !isHeading(row) || isFollowed(index))]
}

export const entryId = (listId: string, key: string) => `${listId} ${key}`.replaceAll(/\s+/g, '-')
