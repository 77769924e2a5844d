type Callback = (value: unknown) => void

/** Where a plugin keeps what its parts share: the way to its editor, and what one of them asks of another. */
export interface EditorStore<Items extends object> {
  getItem<Key extends keyof Items>(key: Key): Items[Key] | undefined
  /** Tells all who have subscribed to it, also when it is the same as before. */
  updateItem<Key extends keyof Items>(key: Key, value: Items[Key]): void
  /** Tells nobody. */
  removeItem(key: keyof Items): void
  subscribeToItem<Key extends keyof Items>(key: Key, callback: (value: Items[Key]) => void): void
  unsubscribeFromItem<Key extends keyof Items>(key: Key, callback: (value: Items[Key]) => void): void
}

/** Each plugin makes one for itself, and each editor its own plugins. */
export function createStore<Items extends object>(initialItems: Partial<Items> = {}): EditorStore<Items> {
  let items = initialItems
  const callbacks = new Map<keyof Items, Callback[]>()
  return {
    getItem: (key) => items[key],
    updateItem(key, value) {
      items = { ...items, [key]: value }
      callbacks.get(key)?.forEach((tell) => tell(value))
    },
    removeItem(key) {
      items = { ...items, [key]: undefined }
    },
    subscribeToItem(key, callback) {
      callbacks.set(key, [...(callbacks.get(key) ?? []), callback as Callback])
    },
    unsubscribeFromItem(key, callback) {
      const others = callbacks.get(key)?.filter((one) => one !== callback)
      if (others) callbacks.set(key, others)
    },
  }
}
