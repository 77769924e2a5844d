/** One page of a list. `size` counts the whole list, not the page. */
export interface ListPage<Item> {
  items: Item[]
  size: number
  start?: number
  limit?: number
}

/** Makes records of the items. A page without items, as a mere count is answered, gets an empty list. */
export const mapPage = <Sent, Item>(
  { items = [], ...position }: Omit<ListPage<Sent>, 'items'> & { items?: Sent[] },
  mapItem: (sent: Sent) => Item,
): ListPage<Item> => ({ ...position, items: items.map(mapItem) })

/** One page of a list that goes on by cursor. */
export interface CursorPage<Item> {
  items: Item[]
  /** What the next page is asked for with. Missing at the end. */
  nextPageCursor?: string
  isEndOfPage: boolean
}

/** Makes records of the items. A page without a next cursor is the last, whatever the server says. */
export const mapCursorPage = <Sent, Item>(
  { items = [], nextPageCursor, isEndOfPage }: Partial<CursorPage<Sent>>,
  mapItem: (sent: Sent) => Item,
): CursorPage<Item> => ({
  items: items.map(mapItem),
  ...(nextPageCursor && { nextPageCursor }),
  isEndOfPage: isEndOfPage || !nextPageCursor,
})
