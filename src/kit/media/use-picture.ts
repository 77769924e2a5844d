import { useState } from 'react'

/** Keeps to a picture until it fails to load; then `url` is empty, and a new address gets a chance of its own. */
export function usePicture(url: string | null | undefined) {
  const [failed, setFailed] = useState<string | null>()
  return { url: url && url !== failed ? url : undefined, onError: () => setFailed(url) }
}
