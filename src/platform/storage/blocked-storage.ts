const isRefused = (name: 'sessionStorage' | 'localStorage') => {
  try {
    return !window[name]
  } catch {
    return true
  }
}

/**
 * Inside the page of another site, some browsers refuse the client any storage, and reading it throws. What would be
 * stored then lasts as long as the page.
 */
export function replaceBlockedStorage(): void {
  for (const name of ['sessionStorage', 'localStorage'] as const) {
    if (isRefused(name)) Object.defineProperty(window, name, { value: createMemoryStorage() })
  }
}

// Already on import, which has to come first: others read what is stored as soon as they load.
replaceBlockedStorage()

function createMemoryStorage(): Storage {
  const texts = new Map<string, string>()
  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => void texts.set(key, String(text)),
    removeItem: (key) => void texts.delete(key),
    clear: () => texts.clear(),
    key: (index) => [...texts.keys()][index] ?? null,
    get length() {
      return texts.size
    },
  }
}
