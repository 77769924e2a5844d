import { useEffect, useEffectEvent } from 'react'
import { Spinner } from '~/kit/feedback/spinner'
import { useCamera } from '~/kit/media/camera/use-camera'
import { useCodeInSight } from '~/kit/media/camera/use-code-in-sight'
import { visitorKioskHelper } from './kiosk-session'
import { expectLastCode, onCodeScannedEvent } from './scanned-codes'
import * as styles from './reception.css'

/** Seconds. Nobody is to feel watched. */
const patience = 30

/** Looks for a code in place of the welcome's picture. */
export function CodeCamera({ onEnd }: { onEnd(): void }) {
  const end = useEffectEvent(onEnd)
  const { video, isReady, onReady } = useCamera('user', () => {
    visitorKioskHelper.updateSession({
      hint: 'The camera doesn’t work just now. Tap “I’m expected” and type your address.',
    })
    onEnd()
  })
  useCodeInSight(video, isReady, (code) => onCodeScannedEvent({ code }))
  useEffect(() => {
    expectLastCode()
    const timer = setTimeout(() => end(), patience * 1000)
    return () => clearTimeout(timer)
  }, [])
  return (
    <div className={styles.picture}>
      <video
        ref={video}
        className={styles.video}
        aria-label="Hold your code up to the camera"
        autoPlay
        muted
        playsInline
        onLoadedData={onReady}
      />
      {!isReady && <Spinner size="large" />}
    </div>
  )
}
