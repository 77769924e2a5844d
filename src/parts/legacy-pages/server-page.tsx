import { useCallback, useEffect, useState } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { visitor } from '~/kit/media/authored-frame'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendDirectly } from '~/platform/requests/request-service'
import { sessionService } from '~/platform/session/session-service'
import { iframeResize } from './frame-height'
import { equipFrame, offerOverlays } from './overlay-library'
import * as styles from './server-page.css'

interface Props {
  title: string
  /** Whoever builds it has looked at what comes from outside: see `isAllowedAddress`. */
  address: string
  onLoad?: () => void
}

/**
 * A page that the server draws itself, inside one of ours. It is as high as it needs, and can open dialogs above us. Give
 * it its address as `key` where that changes.
 */
export function ServerPage({ title, address, onLoad }: Props) {
  const [isLoading, setIsLoading] = useState(true)
  useEffect(offerOverlays, [])
  useEffect(keepSessionAlive, [])
  const follow = useCallback((frame: HTMLIFrameElement) => iframeResize(frame), [])
  return (
    <>
      {isLoading && <Skeleton height="60dvh" />}
      <iframe
        ref={follow}
        // Dialogs find the way back to this window by it.
        id="extLegacy"
        title={title}
        src={address}
        // The instance's own pages work as the person who is signed in.
        sandbox={configurationService.isOurs(address) ? undefined : visitor}
        className={isLoading ? styles.loadingFrame : styles.frame}
        onLoad={({ currentTarget }) => {
          equipFrame(currentTarget)
          setIsLoading(false)
          onLoad?.()
        }}
      />
    </>
  )
}

/** Older pages have a session of their own. It would end while somebody fills in a long form, which asks for nothing. */
function keepSessionAlive(): () => void {
  const touch = () => sendDirectly({ url: sessionService.getKeepAlivePageUrl(), responseType: 'text' }).catch(() => {})
  const timer = setInterval(touch, 5 * 60_000)
  return () => clearInterval(timer)
}
