import { type KeyboardEvent, useState } from 'react'
import { createTypeAhead } from '~/kit/layout/type-ahead'

interface Settings<Item> {
  items: readonly Item[]
  isLoading?: boolean
  /** Where the keyboard starts each time the list opens. */
  selectedIndex?: number
  /** An entry was chosen with the keyboard; the list has closed. */
  onSelected?(choice: { item: Item }): void
  /** With it, typed letters lead to the entry that has a word beginning so. */
  getText?(item: Item): string
}

/**
 * Leads through a list with the keyboard while its trigger keeps the focus. The entry under the keyboard is
 * `currentIndex`; the one under the pointer lights up only while `isUsingKeyboard` is false, so there are never two.
 *
 *     <button onKeyDown={handleKeyDown}>…</button>
 *     <FloatingPanel isOpen={isOpen} isNonModal …>
 *       <MenuOption isFocused={index === currentIndex} isHoverable={!isUsingKeyboard}
 *         onMouseOver={() => handleMouseOver(index)} …>
 */
export function useDropdown<Item>(settings: Settings<Item>) {
  const { isLoading = false, selectedIndex = -1, onSelected, getText } = settings
  const items = isLoading ? [] : settings.items
  const [isOpen, setOpen] = useState(false)
  const [currentIndex, setCurrentIndex] = useState(-1)
  const [isUsingKeyboard, setIsUsingKeyboard] = useState(false)
  const [typeAhead] = useState(createTypeAhead)

  const setIsOpen = (next: boolean | ((isOpen: boolean) => boolean)) => {
    const willBeOpen = typeof next === 'function' ? next(isOpen) : next
    if (willBeOpen && !isOpen) goTo(selectedIndex)
    setOpen(willBeOpen)
  }
  const goTo = (index: number) => {
    setIsUsingKeyboard(true)
    setCurrentIndex(Math.min(index, items.length - 1))
  }
  const choose = (item: Item) => {
    setOpen(false)
    onSelected?.({ item })
  }

  const goToTyped = (event: KeyboardEvent) => {
    const found = typeAhead.find(event, items, currentIndex, (item) => getText?.(item) ?? '')
    if (found !== undefined) goTo(found)
  }

  const findAction = (event: KeyboardEvent): (() => void) | undefined => {
    const { key } = event
    if (!isOpen) return openingKeys.includes(key) ? () => setIsOpen(true) : undefined
    if (key === 'ArrowDown') return () => goTo(currentIndex + 1)
    if (key === 'ArrowUp') return () => goTo(Math.max(currentIndex - 1, 0))
    if (key === 'Home') return () => goTo(0)
    if (key === 'End') return () => goTo(items.length - 1)
    if (key === 'Escape') return () => setOpen(false)
    if (getText && typeAhead.isTyping(event)) return () => goToTyped(event)
    const item = items[currentIndex]
    return item !== undefined && (key === 'Enter' || key === ' ') ? () => choose(item) : undefined
  }

  const handleKeyDown = (event: KeyboardEvent) => {
    if (event.nativeEvent.isComposing || event.ctrlKey || event.metaKey || event.altKey) return
    const action = findAction(event)
    if (!action) return
    event.preventDefault()
    event.stopPropagation()
    action()
  }

  return {
    currentIndex,
    setCurrentIndex,
    isOpen,
    setIsOpen,
    isUsingKeyboard,
    handleKeyDown,
    handleMouseOver(index: number) {
      setIsUsingKeyboard(false)
      setCurrentIndex(index)
    },
  }
}

/** The same for a list of actions. Each of the `items` it answers knows whether the keyboard is on it. */
export function useDropdownMenu<Item extends { onClick?(): void }>({ items }: { items: readonly Item[] }) {
  const { currentIndex, ...dropdown } = useDropdown({ items, onSelected: ({ item }) => item.onClick?.() })
  return { ...dropdown, items: items.map((item, index) => ({ ...item, isFocused: index === currentIndex })) }
}

const openingKeys = ['ArrowDown', 'ArrowUp', 'Enter', ' ']
