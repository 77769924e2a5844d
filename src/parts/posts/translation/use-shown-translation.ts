import { useSyncExternalStore } from 'react'

/** The texts that somebody reads in their own language. Lists draw them anew, and they stay as they were. */
const translated = new Set<string>()
const watchers = new Set<() => void>()

/** Whether the translation of a post or comment is on show, and how to switch. All places that show the text agree. */
export function useShownTranslation(textId: string): [isTranslated: boolean, show: (isWanted: boolean) => void] {
  const isTranslated = useSyncExternalStore(watch, () => translated.has(textId))
  const show = (isWanted: boolean) => {
    if (isWanted) translated.add(textId)
    else translated.delete(textId)
    watchers.forEach((tell) => tell())
  }
  return [isTranslated, show]
}

function watch(tell: () => void): () => void {
  watchers.add(tell)
  return () => watchers.delete(tell)
}
