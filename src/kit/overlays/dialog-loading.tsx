import { Button } from '~/kit/buttons/button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { useTranslations } from '~/kit/translations'
import { ModalBody, ModalFooter, ModalHeader, useFrame } from './dialog-parts'
import * as styles from './dialog-loading.css'
import { text } from './modal.css'

/** Stands in a dialog while its code is on the way. */
export function DialogSkeleton() {
  const { translate } = useTranslations()
  return (
    <>
      <ModalHeader>
        <VisuallyHidden>{translate('Loading')}</VisuallyHidden>
        <SkeletonText width="60%" />
      </ModalHeader>
      <ModalBody className={styles.lines}>
        <SkeletonText />
        <SkeletonText width="80%" />
      </ModalBody>
      <ModalFooter>
        <Skeleton width={128} height={48} borderRadius={24} />
      </ModalFooter>
    </>
  )
}

/** Stands in a dialog whose code didn't arrive. */
export function DialogFailure({ onTryAgain }: { onTryAgain(): void }) {
  const { translate } = useTranslations()
  return (
    <>
      <ModalHeader>{translate('This didn’t open')}</ModalHeader>
      <ModalBody className={text}>{translate('Nothing is lost. Check your connection, then try again.')}</ModalBody>
      <ModalFooter>
        <Button onClick={onTryAgain} autoFocus>
          {translate('Try again')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Stands in a dialog, drawer or sheet that broke. What it lay on is as it was. */
export function BrokenDialog({ onTryAgain }: { onTryAgain(): void }) {
  const { translate } = useTranslations()
  const { leave } = useFrame()
  return (
    <>
      <ModalHeader showCloseButton={false}>{translate('This can’t be shown')}</ModalHeader>
      <ModalBody className={text}>{translate('Something in it broke. Everything else works as before.')}</ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={onTryAgain}>
          {translate('Try again')}
        </Button>
        <Button onClick={() => leave?.('cancel')} autoFocus>
          {translate('Close')}
        </Button>
      </ModalFooter>
    </>
  )
}
