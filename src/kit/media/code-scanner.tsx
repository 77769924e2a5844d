/*
 * Shows the camera's picture in a dialog and closes it with the first code that the caller
 * accepts. The video's first data calls `onReady`; `isReady` then takes the spinner away and
 * starts the looks for a code. A reason that `useCamera` reports dismisses the dialog, as Cancel
 * does.
 */
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useTranslations } from '~/kit/translations'
import type { DialogProps } from '~/platform/dialogs'
import * as styles from './camera/camera-dialog.css'
import { useCamera } from './camera/use-camera'
import { useCodeInSight } from './camera/use-code-in-sight'

/** What the camera sees, until there is a code in it. Open it with `scanCode`. */
export default function CodeScannerDialog({ resolve, close, dismiss }: DialogProps<'codeScannerModal'>) {
  const { translate } = useTranslations()
  const { video, isReady, onReady } = useCamera('environment', (reason) => void dismiss(reason))
  useCodeInSight(video, isReady, (text) => {
    // For a code it can't use, `read` gives undefined: the dialog stays open and the next look
    // tries again. Other results, even an empty one, count as found.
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
