/**
 * Handlers for a list that people edit: each reports a new list and leaves the given one alone. `flag` goes through
 * to `onChange`, which may take it as "save now".
 */
export function createListItemHandlers<T extends { id: unknown }>(
  items: readonly T[],
  onChange: (items: T[], flag?: boolean) => void,
) {
  const findItem = (id: T['id']) => {
    const index = items.findIndex((item) => item.id === id)
    return { item: items[index], index }
  }

  return {
    findItem,
    /** Moves an item to the place it has in the new list. */
    sortItem(id: T['id'], newIndex: number, flag?: boolean): void {
      const { item, index } = findItem(id)
      if (item) onChange(items.toSpliced(index, 1).toSpliced(newIndex, 0, item), flag)
    },
    onRemoveItem: (record: T): void =>
      onChange(
        items.filter((item) => item.id !== record.id),
        true,
      ),
    onChangeItem: (record: T, flag?: boolean): void =>
      onChange(
        items.map((item) => (item.id === record.id ? record : item)),
        flag,
      ),
  }
}
