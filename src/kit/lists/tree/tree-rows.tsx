/*
 * Draws the part of the flat row list that is in sight and handles keys, focus and the context
 * menu for the whole tree. A key becomes a step that changes the store or calls `options`; the
 * store's new `current` comes back as `currentIndex`, and a layout effect then moves the focus.
 * `list.wanted` is a single request to scroll, which another effect serves and clears. Indexes
 * count in `rows`, and `data-index` leads from an element back to them.
 */
import { observer } from 'mobx-react-lite'
import { type KeyboardEvent, type MouseEvent, useCallback, useLayoutEffect, useRef, useState } from 'react'
import { keyNames } from '~/kit/layout/key-names'
import { createTypeAhead } from '~/kit/layout/type-ahead'
import { useVisibleRows } from '../rows/use-visible-rows'
import type { TreeProps } from './tree'
import { FailedRow, NamingRow, NodeRow } from './tree-row'
import type { TreeNode, TreeRow, TreeStore } from './tree-store'
import * as styles from './tree.css'

interface Props<Node extends TreeNode> {
  options: TreeProps<Node>
  store: TreeStore<Node>
  rows: TreeRow<Node>[]
}

/** The rows in sight, and the keyboard's way through all of them. */
export const TreeRows = observer<typeof Rows>(Rows)

function Rows<Node extends TreeNode>({ options, store, rows }: Props<Node>) {
  const { list } = store
  const currentIndex = findCurrent(rows, list.current, options.selectedId)
  const container = useRef<HTMLDivElement>(null)
  const { rows: inSight, margin } = useVisibleRows({
    container,
    count: rows.length,
    keptIndex: currentIndex,
    usualSize: 44,
    getItemKey: useCallback((index) => rows[index]?.key ?? index, [rows]),
  })

  const { scrollElement } = inSight
  // Without a dependency list this runs after each render, so a wanted key waits until its row
  // exists and there is something to scroll.
  useLayoutEffect(() => {
    const index = rows.findIndex(({ key }) => key === list.wanted)
    if (index < 0 || !scrollElement) return
    // Without a range, 0 and -1 make an empty one: index 3 is not <= -1, so the row is centred.
    const { startIndex = 0, endIndex = -1 } = inSight.range ?? {}
    const isInSight = index >= startIndex && index <= endIndex
    // A whole page doesn't move because of a tree somewhere on it.
    if (scrollElement instanceof Element) inSight.scrollToIndex(index, { align: isInSight ? 'auto' : 'center' })
    // Cleared even if nothing was scrolled, or a later render would pull people back here.
    store.hasShown()
  })

  // The focus goes with the current row, once it is in the tree. Whoever types a name stays there.
  useLayoutEffect(() => {
    const { activeElement } = document
    const row = container.current?.querySelector<HTMLElement>(`[data-index="${currentIndex}"]`)
    // Focus outside the tree is never taken, and a button within the current row keeps it.
    if (!row || row.contains(activeElement) || !container.current?.contains(activeElement)) return
    if (activeElement?.closest('[role=treeitem]:not([tabindex])')) return
    row.focus({ preventScroll: true })
    row.scrollIntoView({ block: 'nearest' })
  }, [currentIndex])

  const [typeAhead] = useState(createTypeAhead)
  const press = (row: TreeRow<Node>) => {
    const { node, isOpen, hasFailed } = row
    // This has to come first: the failed row carries its parent node, which would otherwise be
    // toggled or chosen.
    if (hasFailed) store.tryAgain(node)
    else if (node.isHeading) store.toggle(node, isOpen === false)
    else if (!node.disabled) options.onSelect(node)
    // What lies below may well be chosen.
    else if (isOpen === false) store.toggle(node, true)
  }

  // Returns the step instead of taking it, so that `handleKey` holds back the browser's own action
  // only for keys used here. An index outside `rows` gives a step that does nothing.
  const findStep = (event: KeyboardEvent<HTMLElement>): (() => void) | undefined => {
    const row = rows[currentIndex]
    if (!row) return undefined
    const goTo = (index: number) => () => {
      const next = rows[index]
      if (next) store.goTo(next.key)
    }
    const isRtl = document.dir === 'rtl'
    switch (event.code) {
      case keyNames.down:
        return goTo(currentIndex + 1)
      case keyNames.up:
        return goTo(currentIndex - 1)
      case keyNames.home:
        return goTo(0)
      case keyNames.end:
        return goTo(rows.length - 1)
      case isRtl ? keyNames.left : keyNames.right:
        if (row.isOpen === undefined) return () => {}
        return row.isOpen ? goTo(currentIndex + 1) : () => store.toggle(row.node, true)
      case isRtl ? keyNames.right : keyNames.left:
        if (row.isOpen) return () => store.toggle(row.node, false)
        // The parent is the nearest row above with a smaller depth: with depths 0, 1, 2, 2, index
        // 3 leads to 1. At the top it is -1, and nothing moves.
        return goTo(rows.findLastIndex(({ depth }, index) => index < currentIndex && depth < row.depth))
    }
    // Buttons in the row have the other keys for themselves.
    if (!(event.target instanceof Element) || event.target.role !== 'treeitem') return undefined
    // Asked before the space bar is, so a blank within a typed name neither ticks nor chooses.
    if (typeAhead.isTyping(event)) {
      return goTo(typeAhead.find(event, rows, currentIndex, ({ node }) => node.name) ?? currentIndex)
    }
    const ticked = options.isTicked?.(row.node)
    // With a checkbox, Space ticks and Enter chooses; without one, both press the row.
    if (event.code === keyNames.space && ticked !== undefined) return () => options.onTick?.(row.node, !ticked)
    const isPress = [keyNames.enter, keyNames.numpadEnter, keyNames.space].some((key) => key === event.code)
    return isPress ? () => press(row) : undefined
  }
  const handleKey = (event: KeyboardEvent<HTMLElement>) => {
    if (event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey) return
    const step = findStep(event)
    if (!step) return
    event.preventDefault()
    step()
  }

  /** A right click, a long press, or the keyboard's menu key. */
  const openMenu = (event: MouseEvent<HTMLElement>) => {
    const element = event.target instanceof Element ? event.target.closest('[role=treeitem]') : null
    const button = element?.querySelector('[data-opens-menu]')
    const row = rows[Number(element?.getAttribute('data-index') ?? -1)]
    // A row without a menu button keeps the browser's own menu.
    if (!button || !row) return
    event.preventDefault()
    store.openMenu(row.node, button)
  }

  return (
    <div
      ref={container}
      role="tree"
      aria-label={options['aria-label']}
      className={rows.some(({ isOpen }) => isOpen !== undefined) ? styles.tree : styles.flatTree}
      style={{ height: inSight.getTotalSize() }}
      onKeyDown={handleKey}
      onContextMenu={openMenu}
    >
      {inSight.getVirtualItems().map(({ index, start }) => {
        const row = rows[index]
        if (!row) return null
        const Row = row.naming ? NamingRow : row.hasFailed ? FailedRow : NodeRow
        return (
          <Row
            key={row.key}
            options={options}
            store={store}
            row={row}
            index={index}
            isCurrent={index === currentIndex}
            top={start - margin}
            measure={inSight.measureElement}
            onPress={() => press(row)}
          />
        )
      })}
    </div>
  )
}

/** Tab leads to where people were last, else to the choice, else to the first row. */
function findCurrent<Node extends TreeNode>(
  rows: TreeRow<Node>[],
  current: string | undefined,
  selectedId: TreeProps<Node>['selectedId'],
): number {
  const index = rows.findIndex(({ key }) => key === current)
  if (index >= 0) return index
  // With no match, -1 becomes 0, so Tab still finds a row.
  return Math.max(
    0,
    rows.findIndex(({ node }) => node.id === selectedId),
  )
}
