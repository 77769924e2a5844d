import type { KeyboardEvent } from 'react'
import { hasWord } from '~/platform/texts/plain-words'

type Key = Pick<KeyboardEvent, 'key' | 'timeStamp'>

/** Leads to the entry whose name people type, letter by letter. A list keeps one for as long as it is there. */
export function createTypeAhead() {
  let typed = { text: '', time: 0 }
  return {
    /** A space belongs to a name only while that is being typed. */
    isTyping: ({ key, timeStamp }: Key) => key.length === 1 && (key !== ' ' || timeStamp - typed.time < pause),

    /** Answers the place of the entry that is meant; nothing when there is none. */
    find<Item>({ key, timeStamp }: Key, items: readonly Item[], currentIndex: number, getText: (item: Item) => string) {
      const isNew = timeStamp - typed.time > pause
      const text = isNew ? key : typed.text + key
      typed = { text, time: timeStamp }
      // The first letter leads on from here; further ones may still mean this entry.
      const start = isNew ? currentIndex + 1 : Math.max(currentIndex, 0)
      const inOrder = items.map((_, step) => (start + step) % items.length)
      return inOrder.find((index) => hasWord(getText(items[index]!), text))
    },
  }
}

/** Milliseconds after which a letter begins a new word. */
const pause = 1000
