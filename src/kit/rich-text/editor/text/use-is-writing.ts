import { type RefObject, useEffect, useEffectEvent, useState } from 'react'
import { useEditor } from '../editor-context'

/** Whether somebody is in the text, or in these tools for it. */
export function useIsWriting(tools?: RefObject<Element | null>): boolean {
  const { getEditorRef } = useEditor()
  const [isWriting, setIsWriting] = useState(false)
  const look = useEffectEvent(() =>
    setIsWriting(Boolean(getEditorRef()?.hasFocus() || tools?.current?.contains(document.activeElement))),
  )
  useEffect(() => {
    // On its way from one field to the next, nothing has the focus.
    const lookLater = () => void setTimeout(look)
    lookLater()
    document.addEventListener('focusin', look)
    document.addEventListener('focusout', lookLater)
    return () => {
      document.removeEventListener('focusin', look)
      document.removeEventListener('focusout', lookLater)
    }
  }, [])
  return isWriting
}
