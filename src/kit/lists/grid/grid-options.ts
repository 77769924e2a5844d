import type { MouseEvent, ReactNode, Ref } from 'react'
import type { MenuGroup, MenuItems } from '~/kit/overlays/menu-entries'
import type { Template } from '../rows/drawn'
import type { WaitingTicks } from '../selection/waiting-ticks'
import type { ListTexts } from '../states/list-states'
import type { ListRecord, RecordId } from '../store/list-record'
import type { ListOptions, ListStore, PlaceOfNew } from '../store/list-store'

/** What a grid reads on its items besides what their cards show. */
export interface GridRecord extends ListRecord {
  /** The card's own menu, in place of the grid's. */
  contextMenu?: MenuItems | null
  /** "item-disabled" greys the card. */
  customClass?: string
}

interface ItemGridOptions<Item extends GridRecord> extends ListOptions<Item> {
  /** The card. Leaves `--menu-room` free at the end of the lines that its menu stands beside. */
  itemTemplate: Template<Item>
  /** Has the size of a card, and stands for each of the first page while they come. Without one there are plain boxes. */
  itemSkeleton?: ReactNode
  /**
   * Cards in columns, in one row that scrolls sideways, in columns where each follows the one above it, or in rows of
   * pictures that are equally high and have their own widths.
   */
  direction?: 'vertical' | 'horizontal' | 'masonry' | 'rows'
  /** For "rows": the width of an item's picture by its height. It stays the same function for as long as the list is there. */
  aspectOf?: (item: Item) => number
  /** A card is at least so wide, in pixels. "full": one below the other. */
  itemWidth?: number | 'full'
  /** Lines between "full" cards in place of room, for rows on a white card. */
  hasLines?: boolean
  /** Boxes to tick cards: always there, or only on the card under the pointer and on ticked ones. */
  checkBox?: 'always' | 'onhover' | 'none' | null
  /** Where a click chooses one card: the chosen one, or null as long as there is none. */
  chosenId?: RecordId | null
  /** What can be done with a card, or with this one. */
  contextMenu?: MenuItems | ((item: Item) => MenuItems)
  /** Heads the menu on a phone. Without it, that is the card's name. */
  contextMenuTitle?: (item: Item) => string
  /** So many rows at first. A button with this text, which is given the number of all cards, shows the others. */
  fold?: { rowCount: number; buttonText: (count: number) => string }
  /** What can be done with the ticked cards. */
  groupActionMenus?: readonly MenuGroup[]
}

export interface ItemGridProps<Item extends GridRecord> extends ItemGridOptions<Item>, ListTexts {
  /** Its name for screen readers. */
  'aria-label'?: string
  ref?: Ref<GridApi<Item>>
  /** A click on a card, or Enter; not on its box, its menu or a control of its own. */
  onItemClick?: (item: Item, event: MouseEvent) => void
  /** Cards have a menu only when somebody listens to it. */
  onContextMenuClick?: (key: string, item: Item) => void
  onGroupActionMenuItemClick?: (items: Item[], value: string) => void
}

export interface GridApi<Item extends GridRecord> {
  /** Reads the items on show again; with a page, that one, from its top. It is done when they are here. */
  reloadData(page?: number): Promise<void>
  /** Draws the cards again without reading them, for cards that show more than their record. */
  refresh(): void
  getItems(): readonly Item[]
  getSelected(): Item[]
  /** Ticks items by id, also those that haven't come yet. */
  select(ids: readonly RecordId[]): void
  unselectAll(): void
  /** As if somebody had clicked on the item's box. */
  toggle(item: Item): void
  /** Ticks all items from the one that was ticked last to this one. */
  tickTo(item: Item): void
  /** Shows a record that is new on the server or has changed there. */
  putItem(item: Item, place?: PlaceOfNew<Item>): void
  /** Takes away a record that has gone from the server. */
  removeItem(id: RecordId): void
}

/** What the parts of a grid share. */
export interface GridView<Item extends GridRecord> {
  options: ItemGridProps<Item>
  store: ListStore<Item>
  columnCount: number
  /** In pixels, like `gap` and `itemWidth`, which cards in a strip have. */
  cardWidth: number
  itemWidth: number
  gap: number
  /** Of the whole grid. */
  width: number
  /** In rows of pictures. Cards have it as `--picture-height`. */
  pictureHeight: number
  /** One below the other. */
  isList: boolean
  hasTicks: boolean
  waitingTicks: WaitingTicks<Item>
  /** As long as the grid is folded. */
  rowLimit: number | undefined
}

/** The card's own menu, or the one of all cards. */
export const menuOfCard = <Item extends GridRecord>(
  item: Item,
  { contextMenu }: Pick<ItemGridOptions<Item>, 'contextMenu'>,
) => item.contextMenu ?? (typeof contextMenu === 'function' ? contextMenu(item) : contextMenu)
