import { createContext, use, useState } from 'react'

/**
 * Pictures wait until they come near the screen. Lists that draw only what is in sight ask for "eager": there, the
 * waiting itself takes longer than a row.
 */
export const PictureLoading = createContext<'lazy' | 'eager'>('lazy')

/** Keeps to a picture until it fails to load; then `url` is empty, and a new address gets a chance of its own. */
export function usePicture(url: string | null | undefined) {
  const [failed, setFailed] = useState<string | null>()
  return {
    url: url && url !== failed ? url : undefined,
    onError: () => setFailed(url),
    loading: use(PictureLoading),
  }
}
