import { useEffect, useEffectEvent, useState } from 'react'

interface PlanPicture {
  url?: string
  width: number
  height: number
  hasFailed?: boolean
}

/** The plan's picture once it can be painted, with its natural size. */
export function usePlanPicture(url: string | null | undefined, onLoaded?: () => void, onFailed?: () => void) {
  const [picture, setPicture] = useState<PlanPicture>()
  const onEnd = useEffectEvent((hasFailed: boolean) => (hasFailed ? onFailed?.() : onLoaded?.()))
  useEffect(() => {
    if (!url) return undefined
    const image = new Image()
    image.addEventListener('load', () => {
      setPicture({ url, width: image.naturalWidth, height: image.naturalHeight })
      onEnd(false)
    })
    image.addEventListener('error', () => {
      setPicture({ url, width: 0, height: 0, hasFailed: true })
      onEnd(true)
    })
    image.src = url
    return () => {
      // An older floor's picture may come last.
      image.src = ''
    }
  }, [url])
  return url && picture?.url === url ? picture : undefined
}
