import { useEffect, useEffectEvent, useState } from 'react'

/** Milliseconds without a key, after which a text counts as typed. */
const pause = 300

/**
 * For a search field whose list follows while people type: what stands in the field runs ahead of what the list was asked
 * for.
 */
export function useTypedKeywords(keywords: string, onChange: (keywords: string) => void) {
  const [typed, setTyped] = useState({ text: keywords, reported: keywords })
  // Somebody else has changed the keywords, for example by clearing the search.
  if (typed.reported !== keywords) setTyped({ text: keywords, reported: keywords })

  const report = (text: string) => {
    setTyped({ text, reported: text })
    if (text !== keywords) onChange(text)
  }
  const reportLater = useEffectEvent(report)
  useEffect(() => {
    if (typed.text === typed.reported) return undefined
    const timer = setTimeout(() => reportLater(typed.text), pause)
    return () => clearTimeout(timer)
  }, [typed])

  return {
    text: typed.text,
    type: (text: string) => (text === '' ? report(text) : setTyped((before) => ({ ...before, text }))),
    report,
  }
}
