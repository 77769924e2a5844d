import { useEffect, useEffectEvent, useRef } from 'react'

/**
 * For an editor whose owner holds the text too: `takeOver` gets the texts that come from elsewhere. What the editor itself has
 * written may come back late, since people type faster than a slow phone draws, and is no news then. The answer is called with
 * each text that the editor hands out, and says whether it is a new one.
 */
export function useOutsideText<Text>(
  text: Text,
  isSame: (one: Text, other: Text) => boolean,
  takeOver: (text: Text) => void,
): (written: Text) => boolean {
  /** What the editor has, behind what may still be on its way back here. */
  const own = useRef([text])
  const receive = useEffectEvent((text: Text) => {
    const index = own.current.findLastIndex((one) => isSame(one, text))
    if (index >= 0) return void own.current.splice(0, index)
    own.current = [text]
    takeOver(text)
  })
  useEffect(() => receive(text), [text])

  return (written) => {
    const last = own.current.at(-1)
    if (last !== undefined && isSame(last, written)) return false
    own.current.push(written)
    return true
  }
}
