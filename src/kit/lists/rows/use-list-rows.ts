import { type FocusEvent, type KeyboardEvent, type MouseEvent, useEffect, useRef } from 'react'
import { findScroller } from '~/kit/layout/find-scroller'
import type { ListRecord } from '../store/list-record'
import type { ListStore } from '../store/list-store'
import { handleListKey } from './list-keyboard'
import type { RowsOptions } from './laid-rows'
import { isFocusBelow, useFocusAfterRemoval, useSteadyFocus } from './steady-focus'
import { useGrowingRows } from './use-growing-rows'

interface Options<Item extends ListRecord> extends Omit<RowsOptions, 'keptIndex'> {
  store: ListStore<Item>
  /** In which row an item stands, where several stand beside each other. */
  rowOf?: (index: number) => number
  /** Whether more items are read as people come near the end. */
  readsOn: boolean
  canTickItems: boolean
  /** Left and right lead through the controls of a row. */
  hasWideRows?: boolean
}

/** Rows in sight, the keyboard's way through them, and reading on. Items carry their place in `data-item`. */
export function useListRows<Item extends ListRecord>({
  store,
  container,
  rowOf = (index) => index,
  readsOn,
  canTickItems,
  hasWideRows = false,
  ...options
}: Options<Item>) {
  const { items, currentIndex, moving, visit, next, wanted } = store.list
  const { rows, margin } = useGrowingRows(
    {
      ...options,
      container,
      // A row that is dragged far would be taken out of the page, and with it what the pointer holds on to.
      keptIndex: rowOf(moving?.index ?? currentIndex),
    },
    readsOn && next !== undefined,
  )

  useSteadyFocus(container)
  useFocusAfterRemoval(container, items.length, store.list.current === undefined ? undefined : currentIndex)
  const readOnNearEnd = () => {
    const isNearEnd = (rows.range?.endIndex ?? -1) >= options.count - 10
    if (readsOn && isNearEnd && !isFocusBelow(container.current)) store.readOn()
  }
  useEffect(readOnNearEnd)

  const lastVisit = useRef(visit)
  useEffect(() => {
    if (lastVisit.current === visit || !container.current) return
    lastVisit.current = visit
    const scroller = findScroller(container.current)
    const edge = scroller instanceof Element ? scroller.getBoundingClientRect().top : 0
    if (container.current.getBoundingClientRect().top < edge) container.current.scrollIntoView({ block: 'start' })
  }, [visit, container])

  // It is the current one, so it is drawn as soon as the list knows what is in sight.
  useEffect(() => {
    if (wanted === undefined || items[currentIndex]?.id !== wanted) return
    const row = container.current?.querySelector(`[data-item="${currentIndex}"]`)
    if (!row) return
    row.scrollIntoView({ block: 'center' })
    store.hasShown()
  })

  const itemAt = (target: EventTarget) => {
    const element = target instanceof Element ? target.closest<HTMLElement>('[data-item]') : null
    return { element, item: items[Number(element?.dataset.item ?? -1)] }
  }

  const handlers = {
    onKeyDown: (event: KeyboardEvent<HTMLElement>) =>
      handleListKey(event, {
        hasWideRows,
        count: items.length,
        tick: canTickItems
          ? (index) => {
              const item = items[index]
              if (item) store.toggle(item)
            }
          : undefined,
        focusIndex: (index) => {
          const item = items[index]
          if (!item) return
          // It is drawn from now on, wherever it is.
          store.goTo(item.id)
          requestAnimationFrame(() => container.current?.querySelector<HTMLElement>(`[data-item="${index}"]`)?.focus())
        },
      }),

    onFocus: (event: FocusEvent<HTMLElement>) => {
      const { item } = itemAt(event.target)
      if (item) store.goTo(item.id)
      // Back from below the list, where it had stopped.
      readOnNearEnd()
    },

    /** A right click, a long press, or the keyboard's menu key. */
    onContextMenu: (event: MouseEvent<HTMLElement>) => {
      const { element, item } = itemAt(event.target)
      const button = element?.querySelector('[data-opens-menu]')
      if (!item || !button) return
      event.preventDefault()
      const { clientX: x, clientY: y } = event
      store.openMenu(item, button, event.button === 2 ? { x, y } : undefined)
    },
  }

  return { rows, margin, handlers }
}
