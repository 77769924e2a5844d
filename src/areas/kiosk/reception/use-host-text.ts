import { useEffect, useState } from 'react'
import type { Listener } from '~/platform/hosts/kiosk-host'

type Follow = (listener: Listener<string>) => void

/** A text that whoever looks after the tablet may change at any time. Empty without one. */
export function useHostText(subscribe: Follow, unsubscribe: Follow): string {
  const [text, setText] = useState('')
  useEffect(() => {
    subscribe(setText)
    return () => unsubscribe(setText)
  }, [subscribe, unsubscribe])
  return text
}
