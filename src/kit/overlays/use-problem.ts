import { useCallback, useEffect, useRef, useState } from 'react'
import { escapeHtml } from '~/platform/texts/markup'
import { notificationHelper } from '~/platform/toasts'

/**
 * `useState` for what went wrong with a save, said beside what people typed. Who has closed the dialog while it saved hears
 * of it by a message.
 */
export function useProblem() {
  const [problem, setProblem] = useState<string>()
  const isThere = useRef(false)
  useEffect(() => {
    isThere.current = true
    return () => void (isThere.current = false)
  }, [])
  const tell = useCallback((text: string | undefined) => {
    if (isThere.current || !text) setProblem(text)
    else notificationHelper.showError(escapeHtml(text))
  }, [])
  return [problem, tell] as const
}
