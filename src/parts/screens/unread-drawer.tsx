import { Button } from '~/kit/buttons/button'
import { CardRowSkeleton } from '~/kit/layout/card'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { t } from '~/platform/texts/texts'
import { LoadFailure } from './load-failure'

interface Props {
  title: string
  /** Nothing while it is on its way. */
  failure?: 'gone' | 'failed'
  /** What didn't load, and that nothing has happened to it. */
  failedText: string
  gone: { title: string; text: string }
  onTryAgain: () => void
  onClose: () => void
}

/** A drawer whose record isn't here: not yet, not this time, or no longer. */
export const UnreadDrawer = ({ title, failure, failedText, gone, onTryAgain, onClose }: Props) => (
  <>
    <ModalHeader>{title}</ModalHeader>
    <ModalBody>
      {failure === 'gone' && <EmptyState imageSrc="images/smcta/no-reservations.svg" {...gone} />}
      {failure === 'failed' && <LoadFailure text={failedText} onTryAgain={onTryAgain} />}
      {!failure && (
        <ul role="status" aria-label={t('COMMON.LABELS.LOADING', 'Loading')}>
          <CardRowSkeleton />
          <CardRowSkeleton />
          <CardRowSkeleton />
        </ul>
      )}
    </ModalBody>
    {failure === 'gone' && (
      <ModalFooter>
        <Button category="blind" onClick={onClose}>
          {t('COMMON.ACTIONS.CLOSE', 'Close')}
        </Button>
      </ModalFooter>
    )}
  </>
)
