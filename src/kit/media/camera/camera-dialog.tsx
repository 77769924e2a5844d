import { Camera } from 'lucide-react'
import { useEffect, useEffectEvent, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useTranslations } from '~/kit/translations'
import type { DialogProps } from '~/platform/dialogs'
import { encodeCanvas } from '~/platform/files/pictures'
import * as styles from './camera-dialog.css'
import { useCamera } from './use-camera'

/** What the device's camera sees, and a button that takes the photo. Open it with `photoUploadHelper.takePhoto`. */
export default function CameraDialog({ resolve, close, dismiss }: DialogProps<'cameraModal'>) {
  const { translate } = useTranslations()
  const { showPhotoCountdownTimer: isCounting = false, mirrorCamera = false } = resolve
  const { video, isReady, onReady } = useCamera('user', (reason) => void dismiss(reason))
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

/** Of a JPEG. */
const quality = 0.9

/** As large as the camera gives it, and as people see it. */
function drawFrame(video: HTMLVideoElement, isMirrored: boolean): HTMLCanvasElement {
  const { videoWidth: width, videoHeight: height } = video
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d')
  if (isMirrored) context?.setTransform(-1, 0, 0, 1, width, 0)
  context?.drawImage(video, 0, 0)
  return canvas
}
