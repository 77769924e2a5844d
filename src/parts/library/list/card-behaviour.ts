import type { MouseEvent } from 'react'
import type { LibraryItem } from '~/data/library/library'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { t } from '~/platform/texts/texts'
import { actOnItems } from './item-actions'
import type { ListPlace } from './list-place'

/** A plain click opens a card. With a modifier key, or once something is ticked, it ticks: then the answer is true. */
export function tickByClick<Item extends LibraryItem>(
  item: Item,
  event: MouseEvent,
  grid: GridApi<Item> | null,
  { selection, isPicker }: ListPlace,
): boolean {
  const { shiftKey, metaKey, ctrlKey } = event
  if (!isPicker && selection.size === 0 && !shiftKey && !metaKey && !ctrlKey) return false
  if (shiftKey && selection.size > 0) grid?.tickTo(item)
  else grid?.toggle(item)
  return true
}

/** Menus of cards. When several are ticked, those of all cards are about these. */
export function menusOfCards<Item extends LibraryItem>(place: ListPlace, getMenu: (item: Item) => MenuGroup[]) {
  const { selection, hasSeveral, menuOfTicked, isPicker } = place
  if (isPicker) return {}
  return {
    contextMenu: (item: Item) => (hasSeveral ? menuOfTicked() : getMenu(item)),
    contextMenuTitle: (item: Item) =>
      hasSeveral ? t('LIBRARY.LABELS.SEVERAL_SELECTED', '{{number}} selected', { number: selection.size }) : item.name,
    onContextMenuClick: (key: string, item: Item) =>
      void actOnItems(key, hasSeveral ? selection.getItems() : [item], place),
  }
}
