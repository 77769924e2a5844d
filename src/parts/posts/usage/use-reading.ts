import { type RefObject, useEffect, useRef } from 'react'
import { postUsage, type ReadLevel } from '~/data/posts/post-usage'

/** Tells those who write posts how far somebody reads this one. The answer belongs on the element with its text. */
export function useReading(postId: string | undefined): RefObject<HTMLDivElement | null> {
  const post = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (!postId || !post.current) return undefined
    return postUsage.followReading(postId, watchReader(post.current))
  }, [postId])
  return post
}

/** By the words that people read in a minute. */
const wordsPerSecond = 230 / 60

function watchReader(post: HTMLElement): () => ReadLevel {
  let lookedAt = Date.now()
  let seconds = 0
  let hasSeenEnd = false
  let words = 0
  return () => {
    const now = Date.now()
    if (!document.hidden) seconds += (now - lookedAt) / 1000
    lookedAt = now
    // Once it has left the page, what was seen before counts. While its text loads, nobody sees its end.
    if (post.isConnected && !post.querySelector('[aria-busy=true]')) {
      words = countWords(post.textContent)
      hasSeenEnd ||= seconds > 0 && post.getBoundingClientRect().bottom <= window.innerHeight
    }
    const hadTime = words > 0 && seconds >= words / wordsPerSecond / 2
    if (hasSeenEnd && hadTime) return 'Read'
    return hasSeenEnd || hadTime ? 'Skimmed' : 'Glanced'
  }
}

/** Also where no spaces stand between them. */
const countWords = (text: string): number =>
  [...new Intl.Segmenter(undefined, { granularity: 'word' }).segment(text)].filter(({ isWordLike }) => isWordLike)
    .length
