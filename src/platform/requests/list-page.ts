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
