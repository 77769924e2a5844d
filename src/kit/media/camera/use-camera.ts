import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useTranslations } from '~/kit/translations'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'

/** The one that looks at people, or the one that sees what they see. */
type CameraSide = 'user' | 'environment'

/**
 * What the device's camera sees, for a <video>. `onRefuse` hears in words for people why there is nothing to see. The
 * camera is let go as soon as the dialog is.
 */
export function useCamera(side: CameraSide, onRefuse: (reason: string) => void) {
  const { translate } = useTranslations()
  const video = useRef<HTMLVideoElement>(null)
  const [isReady, setIsReady] = useState(false)
  const refuse = useEffectEvent((failure: unknown) => onRefuse(explain(failure, translate)))
  const open = useEffectEvent(() => openCamera(side))
  useEffect(() => {
    let isGone = false
    const opening = open()
    opening.then(
      (stream) => {
        if (!isGone && video.current) video.current.srcObject = stream
      },
      (failure: unknown) => !isGone && refuse(failure),
    )
    return () => {
      isGone = true
      opening.then(
        (stream) => stream.getTracks().forEach((track) => track.stop()),
        () => {},
      )
    }
  }, [])
  return { video, isReady, onReady: () => setIsReady(true) }
}

async function openCamera(facingMode: CameraSide): Promise<MediaStream> {
  if (mobileAppHelper.isApp()) {
    await mobileAppHelper.requestCameraPermission().catch((failure: unknown) => {
      console.error('We were unable to request for camera permission.', failure)
      throw new DOMException('The phone refuses.', 'NotAllowedError')
    })
  }
  return navigator.mediaDevices.getUserMedia({
    video: { facingMode, width: { ideal: 1280 }, height: { ideal: 960 } },
  })
}

/** Why there is no picture, for people. */
function explain(failure: unknown, translate: ReturnType<typeof useTranslations>['translate']): string {
  const name = failure instanceof DOMException ? failure.name : ''
  if (['', 'NotFoundError', 'OverconstrainedError'].includes(name)) return translate('There is no camera here.')
  return ['NotAllowedError', 'SecurityError'].includes(name)
    ? translate('The camera may not be used. You can allow it in the settings.')
    : translate('The camera didn’t start. Perhaps another program uses it.')
}
