import { useEffect, useEffectEvent, useState } from 'react'

/** Milliseconds after which the places no longer wait for their picture. */
const patience = 1000

interface PlanPicture {
  url?: string
  /** 0 while it is late, and when it has failed. */
  width: number
  height: number
  hasFailed?: boolean
}

/** The plan's picture once it can be painted, with its natural size, or once it has taken too long. */
export function usePlanPicture(url: string | null | undefined, onLoaded?: () => void, onFailed?: () => void) {
  const [picture, setPicture] = useState<PlanPicture>()
  const onEnd = useEffectEvent((hasFailed: boolean) => (hasFailed ? onFailed?.() : onLoaded?.()))
  useEffect(() => {
    if (!url) return undefined
    const image = new Image()
    const listening = new AbortController()
    const { signal } = listening
    const onLoad = () => {
      setPicture({ url, width: image.naturalWidth, height: image.naturalHeight })
      onEnd(false)
    }
    const onError = () => {
      setPicture({ url, width: 0, height: 0, hasFailed: true })
      onEnd(true)
    }
    image.addEventListener('load', onLoad, { signal })
    image.addEventListener('error', onError, { signal })
    image.src = url
    const goOn = window.setTimeout(() => {
      setPicture((current) => (current?.url === url ? current : { url, width: 0, height: 0 }))
    }, patience)
    return () => {
      window.clearTimeout(goOn)
      // An older floor's picture may come last. Giving it up counts as a failure of it.
      listening.abort()
      image.src = ''
    }
  }, [url])
  return url && picture?.url === url ? picture : undefined
}
