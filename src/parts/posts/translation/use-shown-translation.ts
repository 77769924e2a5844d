import { useSyncExternalStore } from 'react'

/** The texts that somebody reads in their own language. Lists draw a post anew, and it stays as it was. */
const translated = new Set<string>()
const watchers = new Set<() => void>()

/** Whether the translation of a post is on show, and how to switch. All places that show the post agree. */
export function useShownTranslation(postId: string): [isTranslated: boolean, show: (isWanted: boolean) => void] {
  const isTranslated = useSyncExternalStore(watch, () => translated.has(postId))
  const show = (isWanted: boolean) => {
    if (isWanted) translated.add(postId)
    else translated.delete(postId)
    watchers.forEach((tell) => tell())
  }
  return [isTranslated, show]
}

function watch(tell: () => void): () => void {
  watchers.add(tell)
  return () => watchers.delete(tell)
}
