/** What didn't fit on the device, by key. */
const unsaved = new Map<string, string>()

/**
 * Something that stays on this device, kept in local storage as JSON. When there is no room for it, it lasts as long as
 * the page. The name says in the log what is meant.
 */
export const deviceRecord = (name: string, key: () => string) => ({
  /** Nothing when none is stored, or when what is stored can't be read. */
  read(): unknown {
    try {
      return JSON.parse(unsaved.get(key()) ?? localStorage.getItem(key()) ?? 'null') ?? undefined
    } catch (error) {
      console.error(`Failed to load ${name} from localStorage:`, error)
      return undefined
    }
  },

  /** Null removes it. Answers whether it outlives the page. */
  write(value: unknown): boolean {
    const text = JSON.stringify(value)
    try {
      if (value === null) localStorage.removeItem(key())
      else localStorage.setItem(key(), text)
      unsaved.delete(key())
      return true
    } catch (error) {
      unsaved.set(key(), text)
      console.error(`Failed to save ${name} to localStorage:`, error)
      return false
    }
  },
})
