import { Camera } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useTranslations } from '~/kit/translations'
import type { DialogProps } from '~/platform/dialogs'
import { encodeCanvas } from '~/platform/files/pictures'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import * as styles from './camera-dialog.css'

/** What the device's camera sees, and a button that takes the photo. Open it with `photoUploadHelper.takePhoto`. */
export default function CameraDialog({ resolve, close, dismiss }: DialogProps<'cameraModal'>) {
  const { translate } = useTranslations()
  const { showPhotoCountdownTimer: isCounting = false, mirrorCamera = false } = resolve
  const { video, isReady, onReady } = useCamera((failure) => void dismiss(explain(failure, translate)))
  const [secondsLeft, setSecondsLeft] = useState(0)
  const [still, setStill] = useState<HTMLCanvasElement>()

  const hand = async (photo: HTMLCanvasElement) => {
    const blob = await encodeCanvas(photo, 'image/jpeg', quality)
    const files: [File] = [new File([blob], 'photo.jpeg', { type: 'image/jpeg' })]
    close({ files, dataUrl: photo.toDataURL('image/jpeg', quality) })
  }
  const captureImage = () => {
    if (!video.current) return
    const photo = drawFrame(video.current, mirrorCamera)
    if (isCounting) setStill(photo)
    else void hand(photo)
  }
  const count = useEffectEvent(() => {
    if (secondsLeft === 1) captureImage()
    setSecondsLeft(secondsLeft - 1)
  })
  useEffect(() => {
    if (secondsLeft === 0) return undefined
    const timer = setTimeout(count, 1000)
    return () => clearTimeout(timer)
  }, [secondsLeft])

  return (
    <>
      <ModalHeader>{translate('Take a photo')}</ModalHeader>
      <ModalBody>
        <div className={styles.view}>
          <video
            ref={video}
            className={`${styles.picture} ${mirrorCamera ? styles.mirrored : ''}`}
            aria-label={translate('What the camera sees')}
            autoPlay
            muted
            playsInline
            onLoadedData={onReady}
          />
          {still && (
            <img
              className={styles.picture}
              src={still.toDataURL('image/jpeg', quality)}
              alt={translate('Your photo')}
            />
          )}
          {!isReady && <Spinner />}
          {secondsLeft > 0 && (
            <span role="timer" aria-live="assertive" className={styles.countdown}>
              {secondsLeft}
            </span>
          )}
        </div>
      </ModalBody>
      <ModalFooter growButtons>
        {still ? (
          <>
            <Button category="blind" icon={Camera} onClick={() => setStill(undefined)}>
              {translate('Retake photo')}
            </Button>
            <Button autoFocus onClick={() => void hand(still)}>
              {translate('Use photo')}
            </Button>
          </>
        ) : (
          <Button
            autoFocus
            icon={Camera}
            disabled={!isReady || secondsLeft > 0}
            onClick={() => (isCounting ? setSecondsLeft(3) : captureImage())}
          >
            {translate('Take a photo')}
          </Button>
        )}
      </ModalFooter>
    </>
  )
}

/** Why there is no picture, for people. */
function explain(failure: unknown, translate: ReturnType<typeof useTranslations>['translate']): string {
  const name = failure instanceof DOMException ? failure.name : ''
  if (['', 'NotFoundError', 'OverconstrainedError'].includes(name)) return translate('There is no camera here.')
  return ['NotAllowedError', 'SecurityError'].includes(name)
    ? translate('The camera may not be used. You can allow it in the settings.')
    : translate('The camera didn’t start. Perhaps another program uses it.')
}

/** Of a JPEG. */
const quality = 0.9

/** Lets the camera go as soon as the dialog has. */
function useCamera(onRefuse: (failure: unknown) => void) {
  const video = useRef<HTMLVideoElement>(null)
  const [isReady, setIsReady] = useState(false)
  const refuse = useEffectEvent(onRefuse)
  useEffect(() => {
    let isGone = false
    const opening = openCamera()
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

async function openCamera(): Promise<MediaStream> {
  if (mobileAppHelper.isApp()) {
    await mobileAppHelper.requestCameraPermission().catch((failure: unknown) => {
      console.error('We were unable to request for camera permission.', failure)
      throw new DOMException('The phone refuses.', 'NotAllowedError')
    })
  }
  return navigator.mediaDevices.getUserMedia({
    video: { facingMode: 'user', width: { ideal: 1280 }, height: { ideal: 960 } },
  })
}

/** As large as the camera gives it, and as people see it. */
function drawFrame(video: HTMLVideoElement, isMirrored: boolean): HTMLCanvasElement {
  const { videoWidth: width, videoHeight: height } = video
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d')
  if (isMirrored) context?.setTransform(-1, 0, 0, 1, width, 0)
  context?.drawImage(video, 0, 0)
  return canvas
}
