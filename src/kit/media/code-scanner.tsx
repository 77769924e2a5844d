import { decodeQR } from 'qr/decode.js'
import { type RefObject, useEffect, useEffectEvent } from 'react'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useTranslations } from '~/kit/translations'
import type { DialogProps } from '~/platform/dialogs'
import * as styles from './camera/camera-dialog.css'
import { useCamera } from './camera/use-camera'

/** What the camera sees, until there is a code in it. Open it with `scanCode`. */
export default function CodeScannerDialog({ resolve, close, dismiss }: DialogProps<'codeScannerModal'>) {
  const { translate } = useTranslations()
  const { video, isReady, onReady } = useCamera('environment', (reason) => void dismiss(reason))
  useCodeInSight(video, isReady, (text) => {
    const found = resolve.read(text)
    if (found !== undefined) close(found)
  })
  return (
    <>
      <ModalHeader>{translate('Scan a code')}</ModalHeader>
      <ModalBody>
        <div className={styles.view}>
          <video
            ref={video}
            className={styles.picture}
            aria-label={translate('What the camera sees')}
            autoPlay
            muted
            playsInline
            onLoadedData={onReady}
          />
          {!isReady && <Spinner />}
        </div>
        <p>{translate('Hold your device so that the whole code is in the picture.')}</p>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {translate('Cancel')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Milliseconds between two looks. */
const pause = 150
/** Codes are as easy to find in a smaller picture, and sooner. */
const longestSide = 800

function useCodeInSight(video: RefObject<HTMLVideoElement | null>, isReady: boolean, onCode: (text: string) => void) {
  const look = useEffectEvent((canvas: HTMLCanvasElement) => {
    const text = video.current && readCodeIn(video.current, canvas)
    if (text) onCode(text)
  })
  useEffect(() => {
    if (!isReady) return undefined
    const canvas = document.createElement('canvas')
    const timer = setInterval(() => look(canvas), pause)
    return () => clearInterval(timer)
  }, [isReady])
}

function readCodeIn(video: HTMLVideoElement, canvas: HTMLCanvasElement): string | undefined {
  const { videoWidth, videoHeight } = video
  const scale = Math.min(1, longestSide / Math.max(videoWidth, videoHeight))
  const [width, height] = [Math.round(videoWidth * scale), Math.round(videoHeight * scale)]
  const context = canvas.getContext('2d', { willReadFrequently: true })
  if (!context || width === 0) return undefined
  Object.assign(canvas, { width, height })
  context.drawImage(video, 0, 0, width, height)
  try {
    return decodeQR({ width, height, data: context.getImageData(0, 0, width, height).data })
  } catch {
    // There is none in sight.
    return undefined
  }
}
